import dayjs from 'dayjs'
import { useEffect, useRef } from 'react'
import type { FlatList } from 'react-native'
import { reportApi, type TradeHistoryRecord } from '@/core/api/useReport'
import { config } from '@/core/config'
import type { Chain } from '@/core/http/chain'
import { accountStageStore, currentAccount, useAccountStage } from '@/core/state'
import { newestDay } from '@/core/util/time'
import { usePager } from '@/ui'
import { convertV2ToV1, mergeTrades } from './tradeRecords'

const firstDay = () => dayjs().subtract(30, 'day').format('YYYY-MM-DD')
const selectedAccount = () => currentAccount(accountStageStore.getState())

async function readTrades({ ask }: Chain, currentPage: number) {
  const period = { currentPage, fromDate: firstDay(), toDate: newestDay() }
  if (config.env !== 'prod' || !selectedAccount().isLiveAccount)
    return (await ask(reportApi.getTransaction, { requestBody: period }))?.data
  const requestBody = { ...period, sortId: 'ref', sortOrder: 'desc' }
  const reply = await ask(reportApi.getTransactionV2, { requestBody })
  return reply && { ...reply.data, resultSet: reply.data.resultSet?.map(convertV2ToV1) }
}

/**
 * The account's closed trades of the last 30 days, page by page. The first page comes whenever the history comes into view
 * or another account is selected while it shows, and brings the list back to its top.
 */
export function useTradeHistory(isFocus: boolean) {
  const account = useAccountStage(s => currentAccount(s).data?.accountCode)
  const list = useRef<FlatList<TradeHistoryRecord>>(null)
  const { rows, query, load, loading, hasFailed, failedPage, retry, listProps } = usePager<TradeHistoryRecord, string>({
    async fetchPage({ page, query, ...chain }) {
      const reply = await readTrades(chain, page)
      // Another account's trades are no business of this list.
      if (!reply || selectedAccount().data?.accountCode !== query) return
      return { rows: reply.resultSet ?? [], hasMore: page < (reply.dpageTotal ?? 0) }
    },
    merge: mergeTrades,
  })
  useEffect(() => {
    if (isFocus && account) load(account).then(() => list.current?.scrollToOffset({ offset: 0, animated: false }))
  }, [isFocus, account, load])

  const isLoaded = !!account && query === account
  return {
    fromDate: firstDay(),
    rows: isLoaded && failedPage !== 1 ? rows : [],
    isLoaded,
    isLoading: !!loading,
    hasFailed: !!account && hasFailed,
    /** Asks again for the page that failed. */
    retry,
    list: { ref: list, ...listProps },
  }
}
