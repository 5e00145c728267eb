import { useCallback, useEffect, useState } from 'react'
import type { ContractCategory } from '@/core/api/contentRecords'
import { contents } from '@/core/api/useContents'

/** A title is "EURUSD - Euro vs Dollar", or a bare symbol whose name the app may know. */
export function splitTitle(title: string, names: Record<string, string>) {
  const [symbol = '', name] = title.split(' - ')
  return { symbol, name: name ?? names[symbol] ?? '' }
}

/** The kinds of products with their contracts; loaded once. */
export function useContractCategories() {
  const [categories, setCategories] = useState<ContractCategory[]>()
  const [isLoading, setLoading] = useState(true)
  const load = useCallback(() => {
    setLoading(true)
    return contents.getContractDetailList({
      successAction: ({ data }) => setCategories(data ?? []),
      finalAction: () => setLoading(false),
    })
  }, [])
  useEffect(() => void load(), [load])
  return { categories: categories ?? [], area: { isLoading, hasFailed: !categories, onRetry: load } }
}
