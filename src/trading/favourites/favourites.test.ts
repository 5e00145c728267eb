/*
 * Checks what a row of presses leaves in storage, and that a press keeps the symbols it was not
 * meant for.
 */
import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import { readFavourites, toggleFavourite, type Visit } from './favourites'

const { FAV_SYMBOL } = ASYNC_STORAGE_KEY
const stored = async () => JSON.parse((await getData(FAV_SYMBOL)) ?? '[]')

test.each([
  { before: undefined, presses: 'A', after: ['A'] },
  { before: 'no JSON', presses: 'A', after: ['A'] },
  { before: '["A","B","C"]', presses: 'BD', after: ['A', 'C', 'D'] },
  { before: '["A","B","C"]', presses: 'BDB', after: ['A', 'B', 'C', 'D'] }, // back in its place
  { before: '["A","B","C"]', presses: 'ABCAC', after: ['A', 'C'] },
  { before: '["A","B","A"]', presses: 'A', after: ['B'] },
])('pressing the stars of $presses turns $before into $after', async ({ before, presses, after }) => {
  if (before) await storeData(FAV_SYMBOL, before)
  await readFavourites()
  const visit: Visit = []
  // The presses start together, and their storage steps run in turn. For BDB, B leaves, D goes to
  // the end, and B returns before C, because the visit has already seen A, B, C in that order.
  await Promise.all([...presses].map(symbol => toggleFavourite(symbol, visit)))
  expect(await stored()).toEqual(after)
  expect(await readFavourites()).toEqual(after)
})

test('a press changes its own symbol and no other, whatever has been stored since', async () => {
  await storeData(FAV_SYMBOL, '["A"]')
  toggleFavourite('B') // before the screen has read the list
  await readFavourites()
  // Written past the store, which does not hear of C. The press must keep C all the same, since it
  // works on the stored list.
  await storeData(FAV_SYMBOL, '["A","B","C"]')
  await toggleFavourite('A')
  expect(await stored()).toEqual(['B', 'C'])
})
