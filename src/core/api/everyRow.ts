/** What an export asks for as a page. The back end may send fewer. */
export const EXPORT_PAGE_SIZE = 30_000

/** The fields that tell a record from all others, and never change. */
export type Identity<Row> = readonly (keyof Row)[]

function idOf<Row>(row: Row, identity: Identity<Row>) {
  const values = identity.map(field => row[field])
  return values.some(value => value == null || value === '') ? undefined : values.join('\n')
}

/** The rows held and a page's new ones: a record that has come in at the top moves another on to the next page. */
export function joinRows<Row>(held: Row[], added: Row[], identity: Identity<Row>) {
  const known = new Set(held.map(row => idOf(row, identity)))
  known.delete(undefined) // rather shown twice than lost
  return held.concat(added.filter(row => !known.has(idOf(row, identity))))
}

/** One page of a report. Without `hasMore` the reply didn't say how many there are. `count` is that of all records. */
export type ExportPage<Row> = { rows: Row[]; hasMore?: boolean; count?: number }

/**
 * For pages that are read one after another. A position that is closed meanwhile moves the later ones up, some of them
 * to the page before, which has been read already: when there are fewer records than then, that page is read again.
 */
export function inTurn<Row>(identity: Identity<Row>) {
  let known = 0
  return async <Page extends { rows: Row[]; count?: number }>(
    page: number,
    fetchPage: (page: number) => Promise<Page | undefined>,
  ): Promise<Page | undefined> => {
    const reply = await fetchPage(page)
    if (!reply) return undefined
    const { count = 0 } = reply
    const isShorter = page > 1 && reply.count !== undefined && count < known
    const before = isShorter ? await fetchPage(page - 1) : undefined
    if (isShorter && !before) return undefined
    known = count
    return before ? { ...reply, rows: joinRows(before.rows, reply.rows, identity) } : reply
  }
}

/**
 * The rows of all pages, which count from 1; nothing as soon as one of them fails. While their number is unknown, only a
 * page that brings nothing new is the end.
 */
export async function everyRow<Row>(
  fetchPage: (page: number) => Promise<ExportPage<Row> | undefined>,
  identity: Identity<Row>,
) {
  const read = inTurn(identity)
  let rows: Row[] = []
  let last = ''
  for (let page = 1; ; page++) {
    const reply = await read(page, fetchPage)
    if (!reply) return undefined
    if (reply.hasMore === undefined) {
      // Rows without an identity always count as new: a back end that knows no pages would send them for ever.
      const text = JSON.stringify(reply.rows)
      if (text === last) return rows
      last = text
    }
    const joined = joinRows(rows, reply.rows, identity)
    const hasMore = reply.hasMore ?? joined.length > rows.length
    rows = joined
    if (!hasMore) return rows
  }
}
