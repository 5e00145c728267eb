// The symbols that the user has starred. The stored list is the truth: each press reads it, changes one symbol and writes
// it back before the next press has its turn, so that stars of other screens stay.
import { holder } from '@/core/state/holder'
import { ASYNC_STORAGE_KEY, getJson, storeData } from '@/core/storage'
import { inOrder } from '@/core/util/inOrder'
import { isTextList } from '@/core/util/is'
import { numbered } from '@/core/util/latest'

const { FAV_SYMBOL } = ASYNC_STORAGE_KEY

const favouritesStore = holder(() => ({ symbols: [] as string[] }))
export const useFavourites = () => favouritesStore(s => s.symbols)
export const useIsFavourite = (symbol: string) => favouritesStore(s => s.symbols.includes(symbol))

const steps = numbered()
const inTurn = (step: (stored: string[]) => Promise<string[]>) => {
  const isLatest = steps.next()
  return inOrder('favourites', async () => {
    const symbols = await step((await getJson(FAV_SYMBOL, isTextList)) ?? [])
    if (isLatest()) favouritesStore.setState({ symbols })
    return symbols
  })
}

/** Brings the stars on the screen up to date; gives the starred symbols. */
export const readFavourites = () => inTurn(async stored => stored)

/** Every symbol that a visit of a screen has seen starred, in their order. */
export type Visit = string[]

/** Back before those that came after it earlier in the visit; a new one goes to the end. */
function withStar(stored: string[], symbol: string, visit: Visit) {
  const later = visit.includes(symbol) ? visit.slice(visit.indexOf(symbol) + 1) : []
  const place = stored.findIndex(other => later.includes(other))
  return place < 0 ? [...stored, symbol] : [...stored.slice(0, place), symbol, ...stored.slice(place)]
}

/** Stars a symbol, or takes its star away if it has one now. */
export function toggleFavourite(symbol: string, visit: Visit = []) {
  const { symbols } = favouritesStore.getState()
  const others = symbols.filter(each => each !== symbol)
  const isStarred = others.length < symbols.length
  favouritesStore.setState({ symbols: isStarred ? others : withStar(others, symbol, visit) })
  return inTurn(async stored => {
    for (const each of [...stored, symbol]) if (!visit.includes(each)) visit.push(each)
    const rest = stored.filter(each => each !== symbol)
    const next = isStarred ? rest : withStar(rest, symbol, visit)
    await storeData(FAV_SYMBOL, JSON.stringify(next))
    return next
  })
}
