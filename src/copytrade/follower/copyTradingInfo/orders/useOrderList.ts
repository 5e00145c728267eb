import { useEffect, useState } from 'react'
import type { Paged } from '@/core/api/copyTrade/types'
import type { Chain } from '@/core/http/chain'
import { usePager } from '@/ui'

const PAGE = 20

type Fetch<Row> = (chain: Chain, page: { top: number; skip: 0 }) => Promise<{ data: Paged<Row> } | undefined>

/** A list that grows by asking again from the top for more; it has ended when it gets another number of rows. */
export function useOrderList<Row>(fetch: Fetch<Row>) {
  const [isPulled, setPulled] = useState(false)
  const { rows, loading, failedPage, isInit, load, retry, listProps } = usePager<Row>({
    async fetchPage({ page, ...chain }) {
      const top = page * PAGE
      const answer = await fetch(chain, { top, skip: 0 })
      return answer && { rows: answer.data.items, hasMore: answer.data.received === top }
    },
    merge: (_held, all) => all,
  })
  useEffect(() => void load(), [load])
  const reload = (byPull: boolean) => () => {
    setPulled(byPull)
    return load()
  }
  return {
    rows,
    failedPage,
    isInit,
    isLoading: !!loading,
    isRefreshing: isPulled && loading === 'first',
    refresh: reload(false),
    /** Asks again for the page that failed. */
    retry,
    pull: reload(true),
    listProps,
  }
}

export type OrderList<Row> = ReturnType<typeof useOrderList<Row>>
