/** What an export asks for as a page. The back end may send fewer. */
export const EXPORT_PAGE_SIZE = 30_000

/**
 * The fields that tell a record from others, and never change. The first is its number, or another field that all have.
 * Where it is missing, or 0, records may be alike and still be two.
 */
export type Identity<Row> = readonly [keyof Row, ...(keyof Row)[]]

const idOf = <Row>(row: Row, identity: Identity<Row>) => identity.map(field => row[field]).join('\n')
const hasNumber = <Row>(row: Row, [number]: Identity<Row>) => !!row[number] && row[number] !== '0'

/** The rows held and those of pages that follow one another, each once. What is new comes where it stands there. */
function joinRows<Row>(held: Row[], pages: Row[][], identity: Identity<Row>) {
  const places = new Map<string, number[]>()
  for (const [place, row] of held.entries()) {
    const id = idOf(row, identity)
    const alike = places.get(id)
    if (alike) alike.push(place)
    else places.set(id, [place])
  }
  const parts: Row[][] = []
  let added: Row[] = []
  let next = 0
  for (const page of pages) {
    for (const row of page) {
      const alike = places.get(idOf(row, identity))
      const place = alike?.find(each => each >= next)
      if (place !== undefined) {
        parts.push(held.slice(next, place), added, held.slice(place, place + 1))
        added = []
        next = place + 1
      } else if (!alike || !hasNumber(row, identity)) added.push(row)
    }
    // Only now: what one page holds twice is two records.
    for (const row of page) {
      const id = idOf(row, identity)
      if (!places.has(id)) places.set(id, [])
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
  const idsOf = (rows: Row[]) => rows.map(row => idOf(row, identity))
  const known = new Set(idsOf(held))
  let repeated = 0
  for (let last = page; ; last++) {
    const reply = await fetchPage(last)
    if (!reply) return undefined
    const pages = [reply.rows]
    for (let before = last - 1; before > 0; before--) {
      const again = await fetchPage(before)
      if (!again) return undefined
      pages.unshift(again.rows)
      if (idsOf(again.rows).some(id => known.has(id))) break
    }
    let { hasMore } = reply
    if (hasMore === undefined) {
      // A back end that knows no pages sends the same for each, in whatever order.
      const [before] = pages.slice(-2, -1)
      const isSame = !!before && String(idsOf(reply.rows).sort()) === String(idsOf(before).sort())
      if (isSame) pages.pop()
      hasMore = !isSame && reply.rows.length > 0
    }
    const rows = joinRows(held, pages, identity)
    if (!hasMore || rows.length > held.length) return { rows, hasMore, page: last }
    // Rows that have moved down come once more each. One that sends any of them for each page would do so for ever.
    repeated += reply.rows.length
    if (reply.hasMore === undefined && repeated > held.length) return { rows, hasMore: false, page: last }
  }
}

/** The rows of all pages; nothing as soon as one of them fails. */
export async function everyRow<Row>(fetchPage: Reading<Row>['fetchPage'], identity: Identity<Row>) {
  let read = await readOn({ fetchPage, identity, held: [], page: 1 })
  while (read?.hasMore) read = await readOn({ fetchPage, identity, held: read.rows, page: read.page + 1 })
  return read?.rows
}
