import { type Identity, joinRows } from '@/core/api/everyRow'
import type { Chain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { type PageOf, usePager } from '@/ui'

type FetchPage<Row, Query> = (asked: { page: number; query: Query } & Chain) => Promise<PageOf<Row> | undefined>

/** The pager of the report lists and tabs: further pages load under the app's overlay, and add no row twice. */
export const useReportPager = <Row, Query = void>(fetchPage: FetchPage<Row, Query>, identity: Identity<Row>) =>
  usePager<Row, Query>({
    fetchPage: asked => (asked.page > 1 ? underOverlay(() => fetchPage(asked)) : fetchPage(asked)),
    merge: (held, added) => joinRows(held, added, identity),
  })
