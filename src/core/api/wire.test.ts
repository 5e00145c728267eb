/*
 * Expects the list at a dotted path to keep only its records, while the fields around it stay as
 * they were.
 */
import { withListAt } from './wire'

test.each([
  { given: { entries: [{ rt: 1 }, null, 'odd'] }, read: { entries: [{ rt: 1 }] } },
  { given: { entries: { 0: { rt: 1 } } }, read: { entries: [] } },
  { given: {}, read: {} },
  { given: [], read: undefined }, // whose `entries` is a method
])('a history $given is read as $read', ({ given, read }) => {
  expect(withListAt({ id: 7, history: given }, 'history.entries')).toEqual({ id: 7, history: read })
})
