import { useContext, useEffect, useRef } from 'react'
import { contents } from '@/core/api/useContents'
import { useApp } from '@/core/state'
import { onReturn } from '@/core/util/onReturn'
import { useLoad } from '@/ui'
import { HomeLoads } from '../loads'

const MOST_ARTICLES = 7

export type AssetTag = { filter: string; typeProduct: string }

/**
 * The newest strategies on one kind of asset, in the language of the app; nothing until they are there. A change of
 * language keeps them until it has its own.
 */
export function useStrategies({ filter, typeProduct }: AssetTag) {
  const locale = useApp(s => s.locale)
  const { round, edition } = useContext(HomeLoads)
  /** The app asks by itself: a failure has been told before. */
  const isRepeat = useRef(false)
  /** A request that was out at a return may be lost with the line that it was sent on. */
  const hasReturned = useRef(false)
  const { data, area } = useLoad(
    `${filter} ${typeProduct} ${edition}`,
    () => {
      const hiddenAlert = isRepeat.current
      isRepeat.current = false
      hasReturned.current = false
      return contents.getTradingCentral({ product: typeProduct, productType: filter, hiddenAlert })
    },
    `${locale} ${round}`,
  )
  const { isLoading, onRetry } = area
  useEffect(() => {
    if (data) return
    const noteReturn = () => {
      hasReturned.current = true
    }
    const repeat = () => {
      isRepeat.current = true
      onRetry()
    }
    if (hasReturned.current && !isLoading) repeat()
    else return onReturn(isLoading ? noteReturn : repeat)
  })
  return { articles: data && (data.data?.items?.article?.slice(0, MOST_ARTICLES) ?? []), area }
}
