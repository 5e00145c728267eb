import { useEffect, useState } from 'react'
import type { Paged } from '@/core/api/useCopyTrade'
import { beginChain, type Chain } from '@/core/http/chain'
import { numbered } from '@/core/util/latest'
import { useListEnd } from '@/ui'

const PAGE = 20

type Fetch<Row> = (chain: Chain, page: { top: number; skip: 0 }) => Promise<{ data: Paged<Row> } | undefined>
type State<Row> = {
  rows: Row[]
  /** How many rows were asked for when these came; the list has ended when it holds another number. */
  length: number
  loading?: 'plain' | 'pulled' | 'more'
  hasFailed: boolean
}

/** A list that grows by asking again from the top for more. A failure changes nothing, and the newest request counts. */
export function useOrderList<Row>(fetch: Fetch<Row>) {
  const [shown, show] = useState<State<Row>>({ rows: [], length: PAGE, hasFailed: false })
  const [list] = useState(() => {
    const loads = numbered()
    let state = shown // scroll events come faster than renders
    const change = (fields: Partial<State<Row>>) => {
      state = { ...state, ...fields }
      show(state)
    }
    async function load(top: number, loading: State<Row>['loading']) {
      const isNewest = loads.next()
      change({ loading })
      const answer = await fetch(beginChain(), { top, skip: 0 })
      if (isNewest())
        change({ loading: undefined, hasFailed: !answer, ...(answer && { rows: answer.data.items, length: top }) })
    }
    return {
      refresh: () => load(PAGE, 'plain'),
      pull: () => load(PAGE, 'pulled'),
      loadMore: () => !state.loading && state.rows.length === state.length && load(state.length + PAGE, 'more'),
      end: loads.end,
    }
  })
  useEffect(() => {
    list.refresh()
    return list.end
  }, [list])

  const { rows, length, loading, hasFailed } = shown
  const { refresh, pull, loadMore } = list
  const listProps = useListEnd([
    { pages: length / PAGE, hasMore: rows.length === length, hasFailed, loading, loadMore },
  ])
  return { rows, isRefreshing: loading === 'pulled', refresh, pull, listProps }
}

export type OrderList<Row> = ReturnType<typeof useOrderList<Row>>
