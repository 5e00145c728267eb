/*
 * Checks that a paged list is read whole while its records come and go. `peer` plays a back end
 * whose rows change at chosen calls, and `everyRow` reads it through `fetchPage`. As pages are
 * read again, the number of a call and the number of its page soon differ.
 */
import { everyRow } from './everyRow'

type Row = { ref: number; amount?: number }
const refs = (...all: number[]): Row[] => all.map(ref => ({ ref }))

/** Pages of two rows. `moves` says what the list holds from a call on, the first being 0. */
function peer(rows: Row[], moves: Record<number, Row[]> = {}, isCounted = true) {
  const asked: number[] = []
  let now = rows
  const fetchPage = async (page: number) => {
    // The count is taken before this call is added, so the first call looks up 0. A change lasts
    // until the next one.
    now = moves[asked.length] ?? now
    asked.push(page)
    return { rows: now.slice(2 * page - 2, 2 * page), hasMore: isCounted ? 2 * page < now.length : undefined }
  }
  return { fetchPage, asked }
}

// The calls read the pages 1, then 2 and 1, then 3 and 2.
test.each([
  ['nothing moves', {}, [9, 8, 7, 6, 5]],
  ['one goes', { 1: refs(9, 7, 6, 5) }, [9, 8, 7, 6, 5]],
  ['the last that is held goes, and one comes', { 1: refs(10, 9, 7, 6, 5) }, [10, 9, 8, 7, 6, 5]],
  ['one goes while a page is read', { 2: refs(8, 7, 6, 5) }, [9, 8, 7, 6, 5]],
  ['more go than a page holds', { 3: refs(6, 5) }, [9, 8, 7, 6, 5]],
  ['more come than a page holds', { 3: refs(12, 11, 10, 9, 8, 7, 6, 5) }, [10, 9, 8, 7, 6, 5]],
])('each row is there once, in its place, when %s', async (_, moves, expected) => {
  // With 8 gone at call 1, page 2 gives 7's successors 6 and 5, and page 1, read again, gives 9
  // and 7. The 8 that was already held stays in its place.
  const rows = await everyRow(peer(refs(9, 8, 7, 6, 5), moves).fetchPage, ['ref'])
  expect(rows?.map(({ ref }) => ref)).toEqual(expected)
})

test('without a ticket, records are told apart by what else they hold, and those that are alike stay as many', async () => {
  const movements = [100, 100, 100, 50, 100, 20].map(amount => ({ ref: 0, amount }))
  const arrived = { ref: 0, amount: 70 }
  // The 70 lands on page 1, which isn't read again because page 2 still holds known rows, so it is
  // missing from the result.
  const { fetchPage } = peer(movements, { 3: [arrived, ...movements] })
  expect(await everyRow(fetchPage, ['ref', 'amount'])).toEqual(movements)
})

test('without a number of pages all are read, and a back end that has just one is not asked for ever', async () => {
  const rows = refs(9, 8, 7, 6)
  expect(await everyRow(peer(rows, {}, false).fetchPage, ['ref'])).toEqual(rows)
  const fetchPage = jest.fn(async () => ({ rows }))
  expect(await everyRow(fetchPage, ['ref'])).toEqual(rows)
  // Page 1, then page 2 and page 1 again: both hold the same rows, which ends the reading.
  expect(fetchPage).toHaveBeenCalledTimes(3)
})

test.each([
  ['all', 5],
  ['some', 3],
])('a back end that sends %s of its rows for each page, in changing order, is not asked for ever', async (_, size) => {
  const rows = refs(9, 8, 7, 6, 5)
  let calls = 0
  const fetchPage = async () => {
    if (++calls > 20) throw new Error('asked for ever')
    return { rows: [...rows.slice(calls % 5), ...rows.slice(0, calls % 5)].slice(0, size) }
  }
  // With three rows a page no two neighbours match. Once all five are held, two pages without news
  // repeat six rows, more than are held, and the reading stops.
  expect(new Set(await everyRow(fetchPage, ['ref']))).toEqual(new Set(rows))
})

test('without a number of pages, rows that many new ones have moved down lead on to those below', async () => {
  const rows = refs(15, 14, 13, 12, 11, 10, 9, 8, 7, 6, 5)
  const { fetchPage } = peer(rows.slice(6), { 3: rows }, false)
  // Compared as sets, because the six new rows meet no known one on their pages and are put after
  // those held.
  expect(new Set(await everyRow(fetchPage, ['ref']))).toEqual(new Set(rows))
})

// 1 fails page 2, and 2 fails the second reading of page 1.
test.each([1, 2])('without the answer %i, there are no rows', async failing => {
  const { fetchPage, asked } = peer(refs(9, 8, 7))
  expect(
    await everyRow(async page => (asked.length === failing ? undefined : fetchPage(page)), ['ref']),
  ).toBeUndefined()
})
