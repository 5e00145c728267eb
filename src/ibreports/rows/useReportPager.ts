import { useState } from 'react'
import { type Identity, inTurn, joinRows } from '@/core/api/everyRow'
import type { Chain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { type PageOf, usePager } from '@/ui'

type Page<Row> = PageOf<Row> & { count?: number }
type FetchPage<Row, Query> = (asked: { page: number; query: Query } & Chain) => Promise<Page<Row> | undefined>

/** The pager of the report lists and tabs: further pages load under the app's overlay, and add no row twice. */
export function useReportPager<Row, Query = void>(fetchPage: FetchPage<Row, Query>, identity: Identity<Row>) {
  const [read] = useState(() => inTurn(identity))
  return usePager<Row, Query>({
    fetchPage: asked => {
      const fetch = () => read(asked.page, page => fetchPage({ ...asked, page }))
      return asked.page > 1 ? underOverlay(fetch) : fetch()
    },
    merge: (held, added) => joinRows(held, added, identity),
  })
}
