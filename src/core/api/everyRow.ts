/** What an export asks for as a page. The back end may send fewer. */
export const EXPORT_PAGE_SIZE = 30_000

/** The fields that tell a record from others, and never change. Where a record has no number, it takes several. */
export type Identity<Row> = readonly (keyof Row)[]

/** Records that are alike in all of them are still two where one page holds both. */
function idsOf<Row>(page: Row[], identity: Identity<Row>) {
  const counts = new Map<string, number>()
  return page.map(row => {
    const id = identity.map(field => row[field]).join('\n')
    const count = (counts.get(id) ?? 0) + 1
    counts.set(id, count)
    return `${id}\n${count}`
  })
}

/** The rows held and those of pages that follow one another, each once. What is new comes where it stands there. */
function joinRows<Row>(held: Row[], pages: Row[][], identity: Identity<Row>) {
  const places = new Map(idsOf(held, identity).map((id, place) => [id, place]))
  const parts: Row[][] = []
  let added: Row[] = []
  let next = 0
  for (const page of pages)
    for (const [i, id] of idsOf(page, identity).entries()) {
      const place = places.get(id)
      if (place === undefined) {
        added.push(page[i] as Row)
        places.set(id, -1)
      } else if (place >= next) {
        parts.push(held.slice(next, place), added)
        added = []
        next = place
      }
    }
  return [...parts, held.slice(next), added].flat() as Row[]
}

/** Without `hasMore` the back end didn't say how many pages there are. */
export type PageRead<Row> = { rows: Row[]; hasMore?: boolean }

type Reading<Row> = {
  /** Pages count from 1. It gives nothing after a failure. */
  fetchPage: (page: number) => Promise<PageRead<Row> | undefined>
  identity: Identity<Row>
  /** The rows so far, and the page that comes next. */
  held: Row[]
  page: number
}

/**
 * Reads on in a list whose records come and go meanwhile. What has gone moves others up, onto pages that were read before:
 * so each page is followed by the one before it, and so on, back to a row that is known. What has come moves known rows
 * down: a page that brings nothing new leads on to the next.
 */
export async function readOn<Row>({ fetchPage, identity, held, page }: Reading<Row>) {
  const known = new Set(idsOf(held, identity))
  for (let last = page; ; last++) {
    const reply = await fetchPage(last)
    if (!reply) return undefined
    const pages = [reply.rows]
    for (let before = last - 1; before > 0; before--) {
      const again = await fetchPage(before)
      if (!again) return undefined
      pages.unshift(again.rows)
      if (idsOf(again.rows, identity).some(id => known.has(id))) break
    }
    const rows = joinRows(held, pages, identity)
    // A back end that knows no pages would send the same for ever.
    const [before = []] = pages.slice(-2, -1)
    const hasMore = reply.hasMore ?? joinRows(before, [reply.rows], identity).length > before.length
    if (!hasMore || rows.length > held.length) return { rows, hasMore, page: last }
  }
}

/** The rows of all pages; nothing as soon as one of them fails. */
export async function everyRow<Row>(fetchPage: Reading<Row>['fetchPage'], identity: Identity<Row>) {
  let read = await readOn({ fetchPage, identity, held: [], page: 1 })
  while (read?.hasMore) read = await readOn({ fetchPage, identity, held: read.rows, page: read.page + 1 })
  return read?.rows
}
