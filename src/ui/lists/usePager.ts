import { useEffect, useRef, useState } from 'react'
import { type Identity, type PageRead, readOn } from '@/core/api/everyRow'
import { beginChain, type Chain } from '@/core/http/chain'
import { numbered } from '@/core/util/latest'
import { useListEnd } from './useListEnd'

export type PageOf<Row> = { rows: Row[]; hasMore: boolean }

type Options<Row, Query> = {
  /** Pages count from 1, and `query` is the one that gave the rows shown. Gives nothing after a failure. */
  fetchPage: (asked: { page: number; query: Query } & Chain) => Promise<PageRead<Row> | undefined>
  /** A first page that the opener brought along. */
  first?: PageOf<Row>
  /** Each record shows once, whatever comes or goes while the pages are read. */
  identity?: Identity<Row>
  /** Without an `identity`: makes the list from the rows held (none for a first page) and a page's, else appended. */
  merge?: (held: Row[], added: Row[]) => Row[]
  /** Scrolling on asks again for a first page that failed. */
  retriesFirstPage?: boolean
}

type State<Row, Query> = PageOf<Row> & {
  /** How many pages the rows are made of. */
  pages: number
  /** What the rows shown were asked for with. */
  query?: Query
  loading?: 'first' | 'next'
  /** The load of these rows, or of the query that is out, that ended last was a failure. */
  failed?: { page: number; query: Query }
  /** A first page has come or failed. */
  isInit: boolean
}

/**
 * A list that grows page by page. `load(query)` asks for a first page and keeps the rows until it is there; only the
 * newest counts, and it voids a further page on its way. Spread `listProps` on the list, which stays mounted.
 */
export function usePager<Row, Query = void>(options: Options<Row, Query>) {
  const newest = useRef(options)
  newest.current = options
  const { first } = options
  const [shown, show] = useState<State<Row, Query>>({
    rows: first?.rows ?? [],
    hasMore: first?.hasMore ?? false,
    pages: first ? 1 : 0,
    isInit: !!first,
  })

  const [{ end, ...actions }] = useState(() => {
    const loads = numbered()
    let state = shown // scroll events come faster than renders
    const change = (fields: Partial<State<Row, Query>>) => {
      state = { ...state, ...fields }
      show(state)
    }

    async function fetch(page: number, query: Query) {
      const isLatest = loads.next()
      const { fetchPage, identity, merge = (rows, added) => rows.concat(added) } = newest.current
      const chain = beginChain()
      const held = page === 1 ? [] : state.rows
      const fetchOne = async (each: number) => (isLatest() ? fetchPage({ page: each, query, ...chain }) : undefined)
      async function read() {
        if (identity) return readOn({ fetchPage: fetchOne, identity, held, page })
        const reply = await fetchOne(page)
        return reply && { rows: merge(held, reply.rows), hasMore: !!reply.hasMore, page }
      }
      // A failure stands until its retry has ended; another query has none yet.
      const { failed } = state
      change({ loading: page === 1 ? 'first' : 'next', failed: failed?.query === query ? failed : undefined })
      let outcome: Partial<State<Row, Query>> = { failed: { page, query } }
      try {
        const reply = await read()
        if (!reply || !isLatest()) return false
        outcome = { rows: reply.rows, hasMore: reply.hasMore, pages: reply.page, query, failed: undefined }
        return true
      } finally {
        if (isLatest()) change({ ...outcome, loading: undefined, isInit: true })
      }
    }

    return {
      /** Resolves with whether its rows are the ones shown now. */
      load: (query: Query) => fetch(1, query),
      async loadMore() {
        const { loading, failed, hasMore, pages, query } = state
        if (loading) return
        if (failed?.page === 1 && newest.current.retriesFirstPage) await fetch(1, failed.query)
        else if (hasMore) await fetch(pages + 1, query as Query)
      },
      /** Asks again for the page that failed last. */
      async retry() {
        const { loading, failed } = state
        if (failed && !loading) await fetch(failed.page, failed.query)
      },
      end: loads.end,
    }
  })
  useEffect(() => end, [end])

  const { failed, ...rest } = shown
  const pager = { ...rest, ...actions, hasFailed: !!failed, failedPage: failed?.page }
  return { ...pager, listProps: useListEnd([pager]) }
}

export type Pager<Row, Query = void> = ReturnType<typeof usePager<Row, Query>>
