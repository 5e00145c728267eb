import { useContext } from 'react'
import { contents } from '@/core/api/useContents'
import { useApp } from '@/core/state'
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
  const { data, area } = useLoad(
    `${filter} ${typeProduct} ${edition}`,
    () => contents.getTradingCentral({ product: typeProduct, productType: filter }),
    `${locale} ${round}`,
  )
  return { articles: data && (data.data?.items?.article?.slice(0, MOST_ARTICLES) ?? []), area }
}
