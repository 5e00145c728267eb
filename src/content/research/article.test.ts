/*
 * Pins how a research article is read and how its age is worded. Fixtures carry only the fields a
 * case needs, since `readStrategy` tolerates the rest being absent.
 */
import type { StrategyArticle } from '@/core/api/contentRecords'
import { ageLabel, dayLabel, readStrategy } from './article'

const article = (content: object) => ({ analysis: { content } }) as StrategyArticle
afterEach(() => void jest.useRealTimers())

// Berlin is one hour ahead of UTC in January and two in July, so a fixed offset would fail one
// row.
test.each([
  ['20260114', '2026-01-14T08:30:00Z'],
  ['20260714', '2026-07-14T07:30:00Z'],
])('09:30 of %s in Berlin is %s', (date, instant) => {
  expect(readStrategy(article({ header: { date, hour: '09:30' } }), false).publishedAt).toBe(Date.parse(instant))
})

// The cut to five comes before the filtering, so "E", the sixth, stays out though only three
// remain.
test('shows the filled ones of the first five paragraphs, and the dark picture in the dark', () => {
  const given = article({
    header: { media: { _: 'https://r.test/a.gif?b.gif' } },
    story: { paragraph: ['A', '', 'B', { _: 'note' }, 'D', 'E'] },
  })
  expect(readStrategy(given, false)).toMatchObject({
    paragraphs: ['A', 'B', 'D'],
    picture: 'https://r.test/a.gif?b.gif',
  })
  expect(readStrategy(given, true).picture).toBe('https://r.test/a.darktheme.gif?b.gif')
})

// The age counts elapsed time, the day counts midnights: 23:30 is 10 hours ago, yet "Yesterday".
test.each([
  ['2026-05-20T10:05:00', '1 minutes ago', 'Today'],
  ['2026-05-20T09:59:30', '1 minutes ago', 'Today'],
  ['2026-05-20T09:00:01', '59 minutes ago', 'Today'],
  ['2026-05-20T07:55:00', '2 hours ago', 'Today'],
  ['2026-05-19T23:30:00', '10 hours ago', 'Yesterday'],
  ['2026-05-18T23:00:00', '2 days ago', '2 days ago'],
])('at 10:00 on 20 May, %s is "%s" and "%s"', (local, age, day) => {
  jest.useFakeTimers({ now: new Date('2026-05-20T10:00:00') })
  expect([ageLabel(Date.parse(local)), dayLabel(Date.parse(local))]).toEqual([age, day])
})
