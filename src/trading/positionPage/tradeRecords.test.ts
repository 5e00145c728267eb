/*
 * Pins down how rows of the report become one list of trades, from reading dates to merging pages.
 */
import { convertV2ToV1, dateArrayToMillis, mergeTrades } from './tradeRecords'

// Lists count months from one and Date from zero, so 3 becomes 2; a month of 0 reads as January,
// and nanoseconds are cut to 999 milliseconds.
test.each([
  [[2026, 3, 1, 12, 30, 5, 999_999_999], new Date(2026, 2, 1, 12, 30, 5, 999)],
  [[2026, 0, 9], new Date(2026, 0, 9)],
  [[2026, 3], undefined],
  [null, undefined],
])('%j is %s on the phone’s clock', (parts, date) => {
  expect(dateArrayToMillis(parts)).toBe(date?.getTime())
})

const row = { symbol: 'EURUSD-', cmd: 'B', openPrice: 1, closePrice: 2, volume: 1, profit: 1, swaps: 0, commission: 0 }
test('a row of the second version shows like one of the first', () => {
  const trade = convertV2ToV1({ ...row, ref: 5, cltCode: '210001', openTime: null, closeTime: [2026] })
  expect(trade).toEqual({ ...row, ticket: 5, cltCode: 210001, openTime: 0, closeTime: null, comment: null })
})

test('each ticket is listed once, as it came first, the newest close first', () => {
  const trade = (ticket: number, closeTime: number | null, profit = 0) => ({
    ...row,
    ticket,
    openTime: 0,
    closeTime,
    profit,
  })
  // Ticket 1 keeps its first close, 10, not the later 50, so the closes run 30, 20, 10, none.
  const merged = mergeTrades([trade(1, 10), trade(2, 30)], [trade(3, null), trade(1, 50, 9), trade(4, 20)])
  expect(merged.map(({ ticket, profit }) => [ticket, profit])).toEqual([2, 4, 1, 3].map(ticket => [ticket, 0]))
})
