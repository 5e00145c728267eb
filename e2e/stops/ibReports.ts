/*
 * Lists the broker's report and client-management screens. Most share `params`, a filter as wide
 * as possible over the last thirty days, while the client's detail is opened with a row read from
 * the account summary.
 */
import dayjs from 'dayjs'
import type { ClientAccountSummaryRow } from '../../src/core/api/reportRecords'
import type { Read, Stop } from './stop'

const user = 'dao@korvel.test'
const aeNode = '600200'
/**
 * Both dates are fixed when the module loads, so all stops use the same range. On 31 July it would
 * run from 07-01 to 07-31.
 */
const [fromDate, toDate] = [dayjs().subtract(30, 'day').format('YYYY-MM-DD'), dayjs().format('YYYY-MM-DD')]
const params = { aeNode, fromDate, toDate, accountGroup: 'ALL', ccy: 'ALL', leverage: 'ALL', platformId: 0 }

async function firstClient(read: Read) {
  // A page size of 1 asks for a single row, which is all that is used. The numbers are strings
  // here because `URLSearchParams` takes text, whereas `params` holds `platformId` as a number.
  const query = new URLSearchParams({
    ...{ aeNode, fromDate, toDate, platformId: '0', teamMode: 'ALL', userMode: 'IB', masterCode: 'KPNX' },
    ...{ ddPageIdx: '1', ddPageRecSize: '1', sort: 'ref', sortId: 'ref', sortOrder: 'desc' },
  })
  const { resultSet } = await read<{ resultSet: [ClientAccountSummaryRow] }>(
    `/api/rs/trading-platform/account-summary?${query}`,
  )
  // The dates of the query go along with the row, so that the detail covers the same range as the
  // summary.
  return { item: resultSet[0], accountSummaryDateFrom: fromDate, accountSummaryDateTo: toDate }
}

export const ibReports: Stop[] = [
  { name: 'IB_REPORT_MONEY_IN_OUT_LIST', user, params },
  { name: 'IB_REPORT_OPEN_POS_LIST', user, params },
  { name: 'IB_REPORT_OPEN_POS_SUMMARY_LIST', user, params },
  { name: 'IB_REPORT_CLOSE_POS_LIST', user, params },
  { name: 'IB_REPORT_TRADE_HISTORY_LIST', user, params },
  { name: 'CLIENT_MGMT_SUMMARY_LIST', user, params },
  { name: 'CLIENT_MGMT_DETAIL', user, params: firstClient },
  {
    name: 'IB_TEAM_MGMT_PERF_DETAIL',
    user,
    params: { viewType: 'CLIENT', startDate: fromDate, endDate: toDate },
    after: { name: 'IB_HOME_BTM_TAB', user },
  },
]
