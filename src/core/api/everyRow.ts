/** What an export asks for as a page. The back end may send fewer. */
export const EXPORT_PAGE_SIZE = 30_000

/** The rows of all pages, which count from 1; nothing as soon as one of them fails. */
export async function everyRow<Row>(
  fetchPage: (page: number) => Promise<{ rows: Row[]; hasMore: boolean } | undefined>,
) {
  const pages: Row[][] = []
  for (;;) {
    const page = await fetchPage(pages.length + 1)
    if (!page) return undefined
    pages.push(page.rows)
    if (!page.hasMore) return pages.flat()
  }
}
