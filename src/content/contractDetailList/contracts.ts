import { contents } from '@/core/api/useContents'
import { useLoad } from '@/ui'

/** A title is "EURUSD - Euro vs Dollar", or a bare symbol whose name the app may know. */
export function splitTitle(title: string, names: Record<string, string>) {
  const [symbol = '', name] = title.split(' - ')
  return { symbol, name: name ?? names[symbol] ?? '' }
}

/** The kinds of products with their contracts. */
export function useContractCategories() {
  const { data, area } = useLoad('', () => contents.getContractDetailList({}))
  return { categories: data?.data ?? [], area }
}
