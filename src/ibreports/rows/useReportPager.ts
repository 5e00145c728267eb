import type { Chain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { type PageOf, usePager } from '@/ui'

type FetchPage<Row, Query> = (asked: { page: number; query: Query } & Chain) => Promise<PageOf<Row> | undefined>

/** The pager of the report lists and tabs, whose further pages load under the app's overlay. */
export const useReportPager = <Row, Query = void>(fetchPage: FetchPage<Row, Query>) =>
  usePager<Row, Query>({
    fetchPage: asked => (asked.page > 1 ? underOverlay(() => fetchPage(asked)) : fetchPage(asked)),
  })
