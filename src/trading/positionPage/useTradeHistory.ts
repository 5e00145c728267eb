import dayjs from 'dayjs'
import { useEffect, useRef, useState } from 'react'
import { reportApi, type TradeHistoryRecord } from '@/core/api/useReport'
import { config } from '@/core/config'
import { accountStageStore, currentAccount, useAccountStage } from '@/core/state'
import { newestDay } from '@/core/util/time'
import { useListEnd } from '@/ui'
import { convertV2ToV1, mergeTrades } from './tradeRecords'

const firstDay = () => dayjs().subtract(30, 'day').format('YYYY-MM-DD')
const selectedAccount = () => currentAccount(accountStageStore.getState())

type History = { account?: string; rows: TradeHistoryRecord[]; page: number; pageCount: number; hasFailed: boolean }
const nothing: History = { rows: [], page: 1, pageCount: 0, hasFailed: false }

/**
 * The account's closed trades of the last 30 days, page by page. The first page comes whenever the history comes into view
 * or another account is selected while it shows; `onReset` then brings the list back to its top.
 */
export function useTradeHistory(isFocus: boolean, onReset: () => void) {
  const account = useAccountStage(s => currentAccount(s).data?.accountCode)
  const [history, setHistory] = useState(nothing)
  const [isLoading, setLoading] = useState(false)
  const isBusy = useRef(false)
  const latest = useRef({ isFocus, onReset })
  latest.current = { isFocus, onReset }

  async function fetchData(page: number, isReset: boolean): Promise<void> {
    const { isLiveAccount, data } = selectedAccount()
    if (isBusy.current || !data?.accountCode) return
    isBusy.current = true
    setLoading(true)
    const period = { currentPage: page, fromDate: firstDay(), toDate: newestDay() }
    let pageCount = 0
    let rows: TradeHistoryRecord[] | undefined
    if (config.env === 'prod' && isLiveAccount)
      await reportApi.getTransactionV2({
        requestBody: { ...period, sortId: 'ref', sortOrder: 'desc' },
        successAction: reply => {
          rows = (reply.resultSet ?? []).map(convertV2ToV1)
          pageCount = reply.dpageTotal ?? 0
        },
      })
    else
      await reportApi.getTransaction({
        requestBody: period,
        successAction: reply => {
          rows = reply.resultSet ?? []
          pageCount = reply.dpageTotal ?? 0
        },
      })
    isBusy.current = false
    setLoading(false)
    // Another account has been selected meanwhile: these trades are no business of its list.
    if (selectedAccount().data?.accountCode !== data.accountCode)
      return latest.current.isFocus ? fetchData(1, true) : undefined
    setHistory(old => {
      const held = isReset ? nothing : old
      const account = data.accountCode
      if (!rows) return { ...held, account, hasFailed: true }
      return { account, page, pageCount, rows: mergeTrades(held.rows, rows), hasFailed: false }
    })
    if (isReset) latest.current.onReset()
  }
  const fetchLatest = useRef(fetchData)
  fetchLatest.current = fetchData
  useEffect(() => {
    if (isFocus && account) fetchLatest.current(1, true)
  }, [isFocus, account])

  const isLoaded = history.account === account
  const { page, pageCount, hasFailed } = history
  const hasMore = isLoaded && page < pageCount
  const loadMore = () => hasMore && fetchData(page + 1, false)
  return {
    fromDate: firstDay(),
    rows: isLoaded ? history.rows : [],
    isLoaded: isLoaded && !!account,
    isLoading,
    hasFailed,
    /** Asks again for the page that failed. */
    retry: () => loadMore() || fetchData(1, true),
    listProps: useListEnd([{ pages: page, hasMore, hasFailed, loading: isLoading ? 'next' : undefined, loadMore }]),
  }
}
