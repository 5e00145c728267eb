import { renderHook } from '@testing-library/react-native'
import { shareTextFile } from '@/platform/shareText'
import { act, backEnd, settle } from '@/testing'
import { held } from '@/testing/account'
import { useOpenPositionListModel } from '../ibReportOpenPositionList/useOpenPositionListModel'
import { useTradeHistoryListModel } from '../ibReportTradeHistoryList/useTradeHistoryListModel'

jest.mock('@/platform/shareText')

const search = { aeNode: '600100', fromDate: '2026-01-01', toDate: '2026-01-31', platformId: 0 }
const POSITIONS = 'GET /api/rs/trading-platform/v2/open-position'
const DEALS = 'GET /api/rs/trading-platform/v2/transaction'

const exported = () =>
  String(jest.mocked(shareTextFile).mock.lastCall?.[2])
    .split('\r\n')
    .slice(1)
    .map(line => line.split(',').slice(0, 2).join())

test('a position that is opened while the pages are read moves others on, but none is shown twice', async () => {
  const mt4 = (ref: number) => ({ ref, cltCode: 'A' })
  backEnd.on(
    POSITIONS,
    backEnd.data({ resultSet: [mt4(9), mt4(8)], dpageTotal: 2 }),
    backEnd.data({ resultSet: [mt4(8), { ref: 8, cltCode: 'B' }, { cltCode: 'A' }, { cltCode: 'A' }], dpageTotal: 2 }),
  )
  const { result } = renderHook(() => useOpenPositionListModel(search))
  await settle()
  await act(() => result.current.loadMoreAcSummaryList())
  expect(result.current.openPosList.map(({ cltCode, ref }) => [cltCode, ref])).toEqual([
    ['A', 9],
    ['A', 8],
    ['B', 8], // another platform's ticket
    ['A', undefined],
    ['A', undefined],
  ])
})

test('a position that is closed while the pages are read moves others up, but none is left out', async () => {
  const page = (refs: number[], drecTotal: number) =>
    backEnd.data({ resultSet: refs.map(ref => ({ ref, cltCode: 'A' })), drecTotal, dpageTotal: 2 })
  const [first, last, firstAnew] = [page([9, 8], 4), page([6], 3), page([8, 7], 3)] // 9 is closed
  backEnd.on(POSITIONS, first, last, firstAnew, first, last, firstAnew)
  const { result } = renderHook(() => useOpenPositionListModel(search))
  await settle()
  await act(() => result.current.loadMoreAcSummaryList())
  expect(result.current.openPosList.map(({ ref }) => ref)).toEqual([9, 8, 7, 6])
  await act(() => result.current.exportData())
  expect(exported()).toEqual(['9,A', '8,A', '7,A', '6,A'])
})

test('totals that got no answer are asked for again, though the rows are there', async () => {
  const rows = backEnd.data({ resultSet: [{ ref: 1, cltCode: 'A' }] })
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
  jest.mocked(shareTextFile).mockClear()
  const { result, unmount } = renderHook(() => useOpenPositionListModel(search))
  await settle()
  act(() => void result.current.exportData())
  await settle()
  unmount()
  late.release()
  await settle()
  expect(backEnd.calls(POSITIONS)).toHaveLength(2)
  expect(shareTextFile).not.toHaveBeenCalled()
})

test('an export whose pages are capped, and not counted, goes on until nothing new comes', async () => {
  const deal = (ref: number, entry: number) => ({ ref, entry, cltCode: 'A', exeTimeV2: '2026-01-05T10:00:00Z' })
  const list = backEnd.data({ resultSet: [] })
  backEnd.on(
    DEALS,
    ...[list, list], // totals and first page
    backEnd.data({ resultSet: [deal(3, 0), deal(3, 1)] }),
    backEnd.data({ resultSet: [deal(3, 1), deal(2, 1)] }),
    backEnd.data({ resultSet: [deal(1, 1)] }),
    backEnd.data({ resultSet: [] }),
  )
  const { result } = renderHook(() => useTradeHistoryListModel(search))
  await settle()
  await act(() => result.current.exportData())
  expect(exported()).toEqual(['3,A', '3,A', '2,A', '1,A'])
})
