/*
 * Runs one search against one or two paged sources and presents them as a single list. A first
 * load, a refresh or a scroll goes through `askAll`, which puts a fresh `Load` into `running`;
 * `fetchPage` marks a refusal on it, and `askAll` shows at most one toast when the sources are
 * done. A filled `running` also means that a load is under way: scrolls and retries are then
 * dropped, while a refresh takes its place.
 */
import { useEffect, useRef, useState } from 'react'
import type { OpeningProgressSearch } from '@/core/api/ibTypes'
import type { OpeningProgressRow } from '@/core/api/openingRecords'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { ACC_REG_TYPE } from '@/core/applications'
import { thisLogin } from '@/core/state/login'
import { toast } from '@/core/toast'
import { reportMoment } from '@/core/util/reportData'
import { translator } from '@/i18n'
import { type Pager, useListEnd, usePager } from '@/ui'

type Search = Omit<OpeningProgressSearch, 'status'> & { status?: string }
type Source = Pager<OpeningProgressRow>
/** The requests of one first load, refresh or scroll to the end. */
type Load = { isRefused: boolean }

const PAGE_SIZE = 10
const byTime = { sort: 'crtTime', sortOrder: 'DESC', sortId: 'crtTime' }

/** Rows without a time come last; equal ones keep their order. */
function newestFirst(rows: OpeningProgressRow[]) {
  // `-Number.MAX_VALUE` and not `-Infinity`: two rows without a time then differ by 0, whereas
  // `-Infinity` minus itself is NaN and no order at all.
  const momentOf = (row: OpeningProgressRow) => reportMoment(row.crtTime) ?? -Number.MAX_VALUE
  return rows.sort((a, b) => momentOf(b) - momentOf(a))
}

/** The applications that a search finds. Those of clients come from two sources, each with its own pages. */
export function useProgressResult(accRegType: keyof typeof ACC_REG_TYPE, search: Search) {
  const isOfClients = accRegType === ACC_REG_TYPE.CLIENT
  const running = useRef<Load>(undefined)
  const [isRefreshing, setRefreshing] = useState(false)

  const source = (operation: typeof accountRegisterApi.getAccountRegisterStatus, own: object) => {
    const filters = Object.fromEntries(Object.entries(search).filter(([, value]) => value !== ''))
    const options: Parameters<typeof usePager<OpeningProgressRow>>[0] = {
      identity: ['crtTime', 'appCode', 'appType', 'nameEng', 'email'],
      retriesFirstPage: isOfClients,
      async fetchPage({ page, tell }) {
        // Taken before the await, since `running` may hold another load by the time the reply is
        // in.
        const load = running.current
        const payload = { ...own, ...filters, ddPageIdx: page, ddPageRecSize: PAGE_SIZE, ...(isOfClients && byTime) }
        const reply = await tell(operation, { payload })
        if (reply.kind === 'refused' && load) load.isRefused = true
        if (reply.kind !== 'done') return undefined
        // Page 1 of 2 has more, page 2 of 2 has not; a missing total counts as 0 and ends the
        // list.
        return { rows: reply.data.resultSet, hasMore: page < (reply.data.ddPageTotal ?? 0) }
      },
    }
    return options
  }
  const registrations = usePager(source(accountRegisterApi.getAccountRegisterStatus, { accRegType }))
  const liveAccounts = usePager(source(accountRegisterApi.getClientAccountRegisterStatus, {}))
  // Both pagers above are created for any type, because hooks must run in the same order at each
  // render; what isn't listed here is never asked to load.
  const sources = isOfClients ? [registrations, liveAccounts] : [registrations]

  async function askAll(step: (source: Source) => Promise<unknown>) {
    const load = { isRefused: false }
    const holds = thisLogin()
    running.current = load
    await Promise.all(sources.map(step))
    if (running.current !== load) return // a refresh has overtaken it, or the screen has gone
    running.current = undefined
    setRefreshing(false)
    if (load.isRefused && holds()) toast(translator.t('alert.unexpectedError'))
  }
  const onInit = () => askAll(({ load }) => load())
  const onLoadMore = () => running.current || askAll(({ loadMore }) => loadMore())

  // biome-ignore lint/correctness/useExhaustiveDependencies: a result screen has one search
  useEffect(() => {
    onInit()
    return () => {
      // A load that ends after this fails the comparison in `askAll`, so it sets no state and
      // shows no toast.
      running.current = undefined
    }
  }, [])

  const isBusy = sources.some(({ loading }) => loading)
  const together = {
    pages: sources.reduce((sum, { pages }) => sum + pages, 0),
    hasMore: sources.some(({ hasMore }) => hasMore),
    hasFailed: sources.some(({ hasFailed }) => hasFailed),
    loading: isBusy ? 'some' : undefined,
    loadMore: onLoadMore,
  }
  // `flatMap` builds a new array, so the sorting in place by `newestFirst` doesn't touch the rows
  // that the pagers hold.
  const rows = sources.flatMap(each => each.rows)
  return {
    records: isOfClients ? newestFirst(rows) : rows,
    hasFailed: together.hasFailed,
    isInit: sources.every(({ isInit }) => isInit),
    isLoading: isBusy && !isRefreshing,
    isRefreshing,
    retry: () => running.current || askAll(({ retry }) => retry()),
    onRefresh() {
      // Keeps `isLoading` false while the refresh runs. `askAll` takes it back when this load
      // ends; an older load that ends meanwhile returns before it gets there.
      setRefreshing(true)
      return onInit()
    },
    listProps: useListEnd([together], { within: 0.3 }),
  }
}
