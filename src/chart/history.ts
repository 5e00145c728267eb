import { accountStageStore, authStore, currentAccount, domainStore, tradeRelatedStore } from '@/core/state'
import { listIn, numbers, record } from '@/core/util/shape'
import { listOfGateway, mt4Identifier, servicePath } from '@/gateway'
import type { TimeScaleCode } from './tables'

/** What the chart service says of a bar; a tick has the same price four times. */
export type ChartRecord = {
  recordTime: number
  bidOpen: number
  bidHigh: number
  bidLow: number
  bidClose: number
  askOpen: number
  askHigh: number
  askLow: number
  askClose: number
}

/** One without time or price can't be drawn, and as the last one it would stop the running bar. */
const recordIn = record(
  numbers('recordTime', 'bidOpen', 'bidHigh', 'bidLow', 'bidClose'),
  numbers('askOpen', 'askHigh', 'askLow', 'askClose'),
)
const recordOfTick = ({ bid, ask, lastUpdateTime, ...rest }: Record<string, unknown>) => ({
  ...rest,
  recordTime: lastUpdateTime,
  timeScaleCode: 'T',
  ...{ bidOpen: bid, bidHigh: bid, bidLow: bid, bidClose: bid },
  ...{ askOpen: ask, askHigh: ask, askLow: ask, askClose: ask },
})

/**
 * The last 300 bars or ticks of a symbol, oldest first; none before the account's log-in, and nothing when no answer
 * came.
 */
export async function getHistory(symbol: string, scale: TimeScaleCode): Promise<ChartRecord[] | undefined> {
  const { selectedAccountCode } = accountStageStore.getState()
  const { tradeToken, tokenAccount } = tradeRelatedStore.getState()
  if (!selectedAccountCode || !tradeToken || tokenAccount !== selectedAccountCode) return []
  const account = currentAccount(accountStageStore.getState())
  const isLiveAccount = account.isLiveAccount && !!authStore.getState().accessToken
  const query = new URLSearchParams({
    coCode: mt4Identifier({ ...account, isLiveAccount }),
    userCode: selectedAccountCode,
    userType: 'C',
    rateCode: symbol,
    recordLimit: '300',
    authorization: tradeToken,
    ...(scale !== 'T' && { timeScaleCode: scale }),
  })
  const address = `${domainStore.getState().domain}/${servicePath(account)}/chart/${scale === 'T' ? 'tick' : 'historic'}`
  const records = await listOfGateway(`${address}?${query}`)
  return listIn(recordIn)(scale === 'T' ? records?.map(recordOfTick) : records) as ChartRecord[] | undefined
}
