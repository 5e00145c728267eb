import { dictionaryIn, flags, ids, listIn, numbers, partial, record, texts } from './shape'
import { textIn } from './typed'

const rowIn = partial({
  ...ids('id'),
  ...texts('name'),
  ...numbers('price'),
  ...flags('isOn'),
  parts: listIn(partial(texts('name'))),
  labels: dictionaryIn(textIn),
})

test.each([
  { given: { name: 7, price: '12.5' }, read: { name: '7', price: 12.5 } },
  { given: { id: {}, name: { en: 'a' }, price: 'odd' }, read: {} },
  { given: { id: [null], name: [], price: null }, read: {} },
  { given: { id: '90071992547409931' }, read: { id: '90071992547409931' } },
  { given: { id: null, other: { kept: true } }, read: { id: null, other: { kept: true } } },
  { given: { parts: [{ name: {} }, null, 'odd', { name: 'a' }] }, read: { parts: [{}, { name: 'a' }] } },
  { given: { parts: { 0: { name: 'a' } }, labels: { a: 1, b: {} } }, read: { parts: [], labels: { a: '1' } } },
  { given: { isOn: 'false' }, read: { isOn: false } },
  { given: { isOn: '0' }, read: { isOn: false } },
  { given: { isOn: '1' }, read: { isOn: true } },
  { given: { parts: null, labels: 'odd' }, read: {} },
  { given: [], read: undefined },
])('$given is read as $read', ({ given, read }) => {
  const before = JSON.stringify(given)
  expect(rowIn(given)).toEqual(read)
  expect(JSON.stringify(given)).toBe(before)
})

test.each([
  { given: { id: 7, name: 'a', price: 'odd' }, read: { id: 7, name: 'a' } },
  { given: { id: '90071992547409931' }, read: { id: '90071992547409931' } },
  { given: { name: 'a' }, read: undefined },
  { given: { id: null, name: 'a' }, read: undefined },
  { given: { id: {}, name: 'a' }, read: undefined },
])('with an id that is needed, $given is read as $read', ({ given, read }) => {
  expect(record(ids('id'), { ...texts('name'), ...numbers('price') })(given)).toEqual(read)
})
