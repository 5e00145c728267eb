import type { TradingAccount } from '@/core/api/records'
import { accountStageStore, authStore, tradeRelatedStore } from '@/core/state'
import { backEnd } from '@/testing'
import { getHistory } from './history'

const mt4 = { accountCode: '7', platformTypeCode: 'MT4', serverName: 'Korvel-S2-Main' }
const site3 = { ...mt4, serverName: 'Korvel-S3-Main' }
const mt5 = { ...mt4, platformTypeCode: 'MT5' }

const bar = { recordTime: 1, bidOpen: 1, bidHigh: '1.2', bidLow: 1, bidClose: 1.1 }

test.each([
  { kind: 'liveAccounts', account: site3, path: 'mt4-gw', coCode: 'MT4-S3-LIVE' },
  { kind: 'liveAccounts', account: mt5, path: 'mt4-gw', coCode: 'MT5-LIVE' },
  { kind: 'demoAccounts', account: mt5, path: 'mt4-gw-demo', coCode: 'MT5-DEMO' },
  { kind: 'liveAccounts', account: { ...mt4, mobileGateway: 'own-gw' }, path: 'own-gw', coCode: 'MT4-S2-LIVE' },
  { kind: 'liveAccounts', account: mt4, path: 'mt4-gw', coCode: 'MT4-S2-DEMO', accessToken: '' },
])('$coCode at $path', async ({ kind, account, path, coCode, accessToken = 'token' }) => {
  const accountOverview = { liveAccounts: [], ibAccounts: [], [kind]: [account as TradingAccount] }
  accountStageStore.setState({ selectedAccountCode: '7', accountOverview })
  authStore.setState({ accessToken })
  tradeRelatedStore.setState({ tradeToken: 'trade token', tokenAccount: '7' })
  backEnd.on(`POST /${path}/chart/historic`, { body: [bar, { ...bar, bidClose: null }, null] })
  backEnd.on(`POST /${path}/chart/tick`, { body: [{ bid: 1.1, ask: 1.2, lastUpdateTime: 5 }] })
  expect(await getHistory('EURUSD-', 'W01')).toMatchObject([{ recordTime: 1, bidHigh: 1.2, bidClose: 1.1 }])
  expect(await getHistory('EURUSD-', 'T')).toMatchObject([{ recordTime: 5, bidOpen: 1.1, bidLow: 1.1, askLow: 1.2 }])
  const query = { coCode, userCode: '7', userType: 'C', rateCode: 'EURUSD-', recordLimit: '300' }
  expect(backEnd.received(`POST /${path}/chart/historic`)).toEqual([
    { ...query, authorization: 'trade token', timeScaleCode: 'W01' },
  ])
  expect(backEnd.received(`POST /${path}/chart/tick`)).toEqual([{ ...query, authorization: 'trade token' }])
})

test('without a trade token nobody is asked; only what got no answer is worth another try', async () => {
  accountStageStore.setState({ selectedAccountCode: '7' })
  expect(await getHistory('EURUSD-', 'M01')).toEqual([])
  expect(backEnd.calls()).toEqual([])
  tradeRelatedStore.setState({ tradeToken: 'trade token', tokenAccount: '7' })
  backEnd.on(
    'POST /mt4-gw-demo/chart/historic',
    { body: { message: 'no' } },
    { status: 401 },
    { status: 500 },
    { text: '<h1>' },
  )
  for (const told of [[], [], undefined, undefined]) expect(await getHistory('EURUSD-', 'M01')).toEqual(told)
  // Another account is selected, and its token isn't there yet.
  accountStageStore.setState({ selectedAccountCode: '8' })
  await getHistory('EURUSD-', 'M01')
  expect(backEnd.calls()).toHaveLength(4)
})
