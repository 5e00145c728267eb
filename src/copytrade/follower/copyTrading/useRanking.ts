import { useEffect, useMemo, useState } from 'react'
import { Keyboard, type NativeScrollEvent } from 'react-native'
import { type CopyTradeSubscription, copyTrade, type ProviderRating } from '@/core/api/useCopyTrade'
import { beginChain } from '@/core/http/chain'
import { copyTradingStore, useCopyTrading } from '@/core/state'
import { numbered } from '@/core/util/latest'
import { isScrollToBottom } from '@/core/util/scroll'
import { FOLLOWED, type Load, MOST_COPIED, marked, queryOf, type RankingTab } from './ranking'

const PAGE = 10
const SCROLL_REST_MS = 1000

type State = {
  tab: RankingTab
  /** The name chosen from the suggestions. */
  name: string
  rows: ProviderRating[]
  /** What the rows were loaded for, once they have been; under another tab or name they hide. */
  rowsOf?: { tab: RankingTab; name: string }
  /** How many rows are asked for; the list has ended when another number has come. */
  size: number
  received: number
  isLoading: boolean
  hasFailed: boolean
}
const start: State = {
  tab: FOLLOWED,
  name: '',
  rows: [],
  size: PAGE,
  received: 0,
  isLoading: false,
  hasFailed: false,
}

/** Who copies nobody has no tab of the followed. */
const offered = (tab: RankingTab, subscriptions: CopyTradeSubscription[]) =>
  tab === FOLLOWED && !subscriptions.length ? MOST_COPIED : tab

function createRanking(show: (state: State) => void) {
  const loads = numbered()
  let state = start // scroll events come faster than renders
  let answeredSize = PAGE
  let askedSize = PAGE
  let isResting = false
  let isEndReached = false
  let rest: ReturnType<typeof setTimeout> | undefined
  const change = (fields: Partial<State>) => {
    state = { ...state, ...fields }
    show(state)
  }
  const held = () => copyTradingStore.getState().subscriptionData

  async function fetchProviderData(load: Omit<Load, 'page' | 'filterString'>, fields: Partial<State> = {}) {
    const isNewest = loads.next()
    const { tab, name, size } = { ...state, ...fields }
    clearTimeout(rest)
    askedSize = size
    const isRetry = state.hasFailed && tab === state.tab && name === state.name
    change({ ...fields, isLoading: true, hasFailed: isRetry })
    const hasNone = load.tab === FOLLOWED && !load.subscriptions?.length
    const params = queryOf({ ...load, filterString: name, page: size })
    const answer = hasNone ? undefined : await beginChain().ask(copyTrade.getRating, { params })
    if (!isNewest()) return
    if (answer) answeredSize = size
    const loaded = answer && {
      rows: marked(answer.data.items, load.subscriptions),
      rowsOf: { tab, name },
      received: answer.data.received,
    }
    change({ ...loaded, size: Math.min(size, answeredSize), isLoading: false, hasFailed: !answer && !hasNone })
    isEndReached = false
    rest = setTimeout(() => {
      isResting = false
      // A reader who has reached the end meanwhile can scroll no further to ask again.
      if (answer && isEndReached) loadMore()
    }, SCROLL_REST_MS)
  }

  function loadMore() {
    const { tab, name, size, received, isLoading } = state
    if (isLoading || name || received !== size) return
    isEndReached = isResting
    if (isResting) return
    isResting = true
    return fetchProviderData({ tab, subscriptions: held() }, { size: size + PAGE })
  }

  return {
    /** As many rows as there are, after a detection of the role. */
    reload(subscriptions: CopyTradeSubscription[]) {
      const tab = offered(state.tab, subscriptions)
      return fetchProviderData({ tab, subscriptions }, { tab })
    },
    chooseTab(tab: RankingTab) {
      Keyboard.dismiss()
      return fetchProviderData({ tab, subscriptions: held() }, { tab, size: PAGE })
    },
    /** Asks again for the rows that failed. */
    retry: () => fetchProviderData(state.name ? {} : { tab: state.tab, subscriptions: held() }, { size: askedSize }),
    chooseName: (name: string) => fetchProviderData({}, { name, size: PAGE }),
    clearName: () => fetchProviderData({ tab: state.tab, subscriptions: held() }, { name: '', size: PAGE }),
    onScroll(event: { nativeEvent: NativeScrollEvent }) {
      isEndReached = false
      // A covered tab has no height, and so is at its end.
      if (event.nativeEvent.layoutMeasurement.height && isScrollToBottom(event)) return loadMore()
    },
    end() {
      loads.end()
      clearTimeout(rest)
    },
  }
}

/** The list of providers. It grows by asking again from the top for more rows, and only the newest answer counts. */
export function useRanking() {
  const [{ tab: chosen, name, rows, rowsOf, isLoading, hasFailed }, show] = useState(start)
  const [{ end, ...actions }] = useState(() => createRanking(show))
  useEffect(() => end, [end])

  // A mark goes with its subscription, also when the list can't be loaded anew; among the followed, so does the row.
  const subscriptions = useCopyTrading(s => s.subscriptionData)
  const shown = useMemo(() => {
    const isRight = ({ subscription }: ProviderRating) =>
      !subscription || subscriptions.some(({ id }) => id === subscription.id)
    if (rowsOf?.tab === FOLLOWED && !rowsOf.name) return rows.filter(isRight)
    return rows.map(row => (isRight(row) ? row : { ...row, subscription: undefined }))
  }, [rows, rowsOf, subscriptions])
  const tab = offered(chosen, subscriptions)
  // By name the tab doesn't matter.
  const isWanted = name === rowsOf?.name && (!!name || tab === rowsOf.tab)
  // The rows come once the portal has told what the log-in is.
  const isMissing = !hasFailed && (!isWanted || (rows.length > 0 && !shown.length))
  return { tab, name, isLoading: isLoading || isMissing, hasFailed, rows: isWanted ? shown : [], ...actions }
}
