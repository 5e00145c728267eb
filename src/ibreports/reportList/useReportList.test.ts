/*
 * Runs the models of the open positions and the trade history against a fake back end whose
 * answers each test sets. The first test moves rows between pages while they are read, the second
 * withholds the totals, the third unmounts the screen during an export. What an export wrote is
 * read from the arguments of the mocked share call.
 */
import { renderHook } from '@testing-library/react-native'
import { shareTextFile } from '@/platform/shareText'
import { act, backEnd, settle } from '@/testing'
import { held } from '@/testing/account'
import { useOpenPositionListModel } from '../ibReportOpenPositionList/useOpenPositionListModel'
import { useTradeHistoryListModel } from '../ibReportTradeHistoryList/useTradeHistoryListModel'

// Keeps a real share sheet shut and records the calls that `exported` and the last test look at.
jest.mock('@/platform/shareText')

/**
 * Made once, outside the render, because useReportList loads again when `search` is another
 * object.
 */
const search = { aeNode: '600100', fromDate: '2026-01-01', toDate: '2026-01-31', platformId: 0 }
const POSITIONS = 'GET /api/rs/trading-platform/v2/open-position'
const DEALS = 'GET /api/rs/trading-platform/v2/transaction'

/**
 * The third argument of the last share call is the file's text. Without its title row and cut to
 * two columns, a line reads "9,A": ticket and client.
 */
const exported = () =>
  String(jest.mocked(shareTextFile).mock.lastCall?.[2])
    .split('\r\n')
    .slice(1)
    .map(line => line.split(',').slice(0, 2).join())

test('positions that open and close while the pages are read: each is listed once, and exported once', async () => {
  const position = (ref: number, cltCode = 'A') => ({ ref, cltCode })
  let open = [position(9), position(8), position(7), position(7, 'B'), position(5), position(4)] // each platform has its own tickets
  backEnd.on(POSITIONS, ({ query: { ddPageIdx } }) => {
    const end = 2 * Number(ddPageIdx)
    return backEnd.data({ resultSet: open.slice(end - 2, end), dpageTotal: Math.ceil(open.length / 2) })
  })
  const { result } = renderHook(() => useOpenPositionListModel(search))
  await settle()
  // Now page 2 is 7 B and 5, for 7 A has slipped to page 1, which was read before.
  open = open.filter(({ ref }) => ref !== 8)
  await act(() => result.current.loadMoreAcSummaryList())
  // This pushes the rows down again: page 3 is 5 and 4. The list still shows 8 and lacks 10, while
  // the export, which reads anew, has it the other way round.
  open = [position(10), ...open]
  await act(() => result.current.loadMoreAcSummaryList())
  const listed = result.current.openPosList.map(({ ref, cltCode }) => `${ref},${cltCode}`)
  expect(listed).toEqual(['9,A', '8,A', '7,A', '7,B', '5,A', '4,A'])
  await act(() => result.current.exportData())
  expect(exported()).toEqual(['10,A', '9,A', '7,A', '7,B', '5,A', '4,A'])
})

test('totals that got no answer are asked for again, though the rows are there', async () => {
  const rows = backEnd.data({ resultSet: [{ ref: 1, cltCode: 'A' }] })
  // The answers go out in the order of the requests: the totals ask first and get none, the rows
  // come second, and the repeated request for the totals gets the 7.
  backEnd.on(DEALS, 'no answer', rows, backEnd.data({ extra: { lot: 7, commission: 0 } }))
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  const { result } = renderHook(() => useTradeHistoryListModel(search))
  await act(() => jest.advanceTimersByTimeAsync(9000))
  expect(result.current.summaryInfo?.[0]?.value).toBe('-')
  await act(() => jest.advanceTimersByTimeAsync(3000))
  jest.useRealTimers()
  expect(result.current.summaryInfo?.[0]?.value).toMatch(/7/)
})

test('an export that ends after its screen has gone opens no share sheet', async () => {
  const late = held(backEnd.data({ resultSet: [{ ref: 1 }], dpageTotal: 1 }))
  backEnd.on(POSITIONS, backEnd.data({ resultSet: [] }), late.answer)
  // Earlier calls must not count, since the test ends by expecting none.
  jest.mocked(shareTextFile).mockClear()
  const { result, unmount } = renderHook(() => useOpenPositionListModel(search))
  await settle()
  act(() => void result.current.exportData())
  await settle()
  unmount()
  late.release()
  await settle()
  // The list's request and the export's: without this line the test would also pass if the export
  // had never begun.
  expect(backEnd.calls(POSITIONS)).toHaveLength(2)
  expect(shareTextFile).not.toHaveBeenCalled()
})
