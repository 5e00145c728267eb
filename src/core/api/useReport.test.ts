/*
 * Checks the queries and bodies that the report calls send, and what a reply without data leads
 * to. `select` puts an account into the shared store, a call is made, and `backEnd.calls` gives
 * back the requests. Expected numbers are written as text, since that is how they come back from a
 * query.
 */
import { accountStageStore, authStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd } from '@/testing'
import { reportApi } from './useReport'

const account = { accountCode: '510001', platformId: 51, ccy: 'USC' }
const select = (data: object) =>
  accountStageStore.setState({
    selectedAccountCode: '510001',
    accountOverview: { liveAccounts: [{ ...account, ...data }], ibAccounts: [] } as never,
    clientInfo: { aeNodes: [{ aeCode: '600100' }] },
  })
const period = { currentPage: 2, fromDate: '2026-01-01', toDate: '2026-01-31' }

beforeEach(() => authStore.setState({ companyId: '10' }))

const ofAccount = { platformId: '51', symbol: '', ccy: 'USC', userMode: 'CLIENT', clientCode: '510001' }
const page = { dPageIdx: '2', dPageRecSize: '20' }
test.each([
  {
    call: 'GET /api/rs/trading-platform/v1/margin-in-out',
    // One second past local midnight on 1 January must still be sent as 2026-01-01, the day by the
    // phone's own calendar.
    ask: () =>
      reportApi.getMarginInOutHistory({ requestBody: { currentPage: 2, fromDate: new Date(2026, 0, 1, 0, 0, 1) } }),
    query: {
      ...{ appId: '', companyId: '10', ...ofAccount, aeNode: '', teamMode: 'ALL', locale: '' },
      ...{ fromDate: '2026-01-01', toDate: '2026-01-16', ...page, sortId: 'orderDt', sortOrder: 'desc' },
    },
  },
  {
    call: 'GET /api/rs/trading-platform/v1/liquidation',
    ask: () => reportApi.getTransaction({ requestBody: period }),
    query: {
      ...{ appId: '', companyId: '10', ...ofAccount, aeNode: '600100', teamMode: 'ALL', locale: '' },
      ...{ fromDate: '2026-01-01', toDate: '2026-01-31', ...page, sortId: 'openTime', sortOrder: 'desc' },
      version: 'v1',
    },
  },
  {
    call: 'GET /api/rs/trading-platform/v2/liquidation',
    ask: () => reportApi.getTransactionV2({ requestBody: { ...period, sortId: 'ref', sortOrder: 'asc' } }),
    query: {
      ...{ masterCode: 'KPNX', ddPageIdx: '2', ddPageRecSize: '20', platformId: '51', clientCode: '510001' },
      ...{ fromDate: '2026-01-01', toDate: '2026-01-31', userMode: 'CLIENT', sortId: 'ref', sortOrder: 'asc' },
    },
  },
])('$call', async ({ call, ask, query }) => {
  select({})
  // The evening of a phone in the west is the next day on the trading server.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-01-15T22:30:00Z'))
  await ask()
  clock.mockRestore()
  // `toEqual` also fails on a defined parameter that isn't listed. The matcher for `appId` is
  // added only where the query names one, so the second version is still held to sending none.
  expect(backEnd.calls(call)[0]?.query).toEqual({ ...query, ...('appId' in query && { appId: expect.anything() }) })
})

test('without an account, a client or a platform there are stand-ins', async () => {
  // No account is selected in this test, and the two versions fall back differently: to platform 0
  // in the first, to 41 in the second.
  await reportApi.getTransaction({ requestBody: period })
  await reportApi.getTransactionV2({ requestBody: { ...period, sortId: 'ref', sortOrder: 'desc' } })
  const [first, second] = backEnd.calls().map(({ query }) => query)
  expect(first).toMatchObject({ platformId: '0', ccy: 'USD', clientCode: '', aeNode: '' })
  expect(second).toMatchObject({ platformId: '41', clientCode: '' })
})

test('reports about a client take any field of their caller', async () => {
  const client = { platformId: 0, accountCode: '210001' }
  // `sort: undefined` must leave the default 'ticket' in place, whereas platform 0 and page 3 are
  // real values and are sent.
  await reportApi.getOpenPositionsReport({ requestBody: { ...client, ddPageIdx: 3, sort: undefined } })
  await reportApi.getClosePositionsReport({ requestBody: { ...client, fromDate: '2026-01-01' } })
  const funded = { platformId: 0, cltCode: '210001', dateFrom: '2026-01-01', dateTo: '2026-01-31' }
  // The paging goes into the query and the client's details into the body; page 1 replaces the
  // default 0.
  await reportApi.getFundHistoryReport({ requestParams: { page: 1 }, requestPayload: funded })
  const [open, closed, funds] = backEnd.calls()
  const common = { sort: 'ticket', sortOrder: 'desc', ddPageRecSize: '20', platformId: '0', accountCode: '210001' }
  expect(open?.query).toEqual({ ...common, ddPageIdx: '3' })
  expect(closed?.query).toEqual({ ...common, ddPageIdx: '1', closePeriodIdx: '6', fromDate: '2026-01-01' })
  expect(funds?.query).toEqual({ sort: 'ticket,desc', sortOrder: 'desc', page: '1', size: '20' })
  expect(funds?.body).toEqual(funded)
})

test('a reply without a report is a failure', async () => {
  // The back end does answer here, but with null for data: that has to end in `failAction` and a
  // toast, not in an empty page.
  backEnd.on('GET /api/cs/report/openPositions', backEnd.data(null))
  const [successAction, failAction] = [jest.fn(), jest.fn()]
  await reportApi.getOpenPositionsReport({ requestBody: {}, successAction, failAction })
  expect(successAction).not.toHaveBeenCalled()
  expect(failAction).toHaveBeenCalledTimes(1)
  expect(toastStore.getState().text).not.toBe('')
})
