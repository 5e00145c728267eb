import dayjs from 'dayjs'
import { keyDebounce } from './debounce'
import { convertMt4TimeToGMT, convertMt4TimeToLocal, ISO_8601, newestDay, oldestDay, translateDateBefore } from './time'

const here = (instant: string) => dayjs(instant).format('YYYY-MM-DD HH:mm:ss')

test.each([
  ['2026-01-15 20:00:00', undefined, '2026-01-15T18:00:00Z'],
  ['2026/07/15 20:00:00', 'YYYY/MM/DD HH:mm:ss', '2026-07-15T17:00:00Z'],
  ['2026-07-15T20:00:00', ISO_8601, '2026-07-15T17:00:00Z'],
  ['2026-07-15T20:00:00.123', ISO_8601, '2026-07-15T17:00:00Z'],
  // Summer time begins in New York on 8 March at 2:00, in Europe on 29 March.
  ['2026-03-08 08:59:59', undefined, '2026-03-08T06:59:59Z'],
  ['2026-03-08 10:00:00', undefined, '2026-03-08T07:00:00Z'],
  ['2026-03-29 03:30:00', undefined, '2026-03-29T00:30:00Z'],
])('%s on the trading server is %s %s', (time, format, instant) => {
  expect(convertMt4TimeToGMT(time, format)).toBe(here(instant))
})

test.each([
  { now: '2026-01-15T21:59:59Z', server: '2026-01-15' },
  { now: '2026-01-15T22:00:00Z', server: '2026-01-16' },
  { now: '2026-07-15T21:00:00Z', server: '2026-07-16' },
])('at $now it is $server on the trading server, or later here', ({ now, server }) => {
  expect(newestDay(Date.parse(now))).toBe([server, here(now).slice(0, 10)].sort().at(-1))
})

test('at night in Hong Kong, the trading server still has the day before', () => {
  const zone = jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-8 * 60)
  const now = Date.parse('2026-01-15T18:00:00Z')
  const days = [oldestDay(now), newestDay(now)]
  zone.mockRestore()
  expect(days).toEqual(['2026-01-15', '2026-01-16'])
})

test('a server time can also be a moment, whose digits here are taken for the server clock', () => {
  const moment = dayjs('2026-01-15 20:00:00').valueOf()
  expect(convertMt4TimeToGMT(moment)).toBe(here('2026-01-15T18:00:00Z'))
})

test('an unreadable time has no text', () => {
  expect([convertMt4TimeToGMT('soon'), convertMt4TimeToLocal({ time: 'soon' }), translateDateBefore('soon')]).toEqual([
    '',
    '',
    '',
  ])
})

test.each([
  { time: '2026-01-15T12:00:00', currentTimezone: 'America/Chicago' as const, shown: here('2026-01-15T18:00:00Z') },
  { time: '2026-07-15T12:00:00', shown: here('2026-07-15T16:00:00Z') },
  { time: '15.07.2026 12:00', currentFormat: 'DD.MM.YYYY HH:mm', shown: here('2026-07-15T16:00:00Z') },
  { time: Date.parse('2026-07-15T12:00:00Z'), targetTimezone: 'Europe/Berlin' as const, shown: '2026-07-15 14:00:00' },
])('$time of one zone is $shown in another', ({ shown, ...given }) => {
  expect(convertMt4TimeToLocal(given)).toBe(shown)
})

test.each([
  [23, 'Today'],
  [25, 'Yesterday'],
  [73, '3 Day(s) before'],
  [-25, '-1 Day(s) before'],
])('%d hours ago is called "%s"', (hours, name) => {
  const date = dayjs().subtract(hours, 'hour')
  expect(translateDateBefore(date)).toBe(`${name} ${date.format('HH:mm')}`)
})

test('a key lets one call through at a time', async () => {
  jest.useFakeTimers()
  await keyDebounce({ key: 'a' })
  await expect(keyDebounce({ key: 'a' })).rejects.toThrow("debounce-by-key: 'a' was debounced")
  await keyDebounce({ key: 'b' })
  jest.advanceTimersByTime(1001)
  await keyDebounce({ key: 'a' })
  jest.useRealTimers()
})
