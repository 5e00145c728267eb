import { useEffect, useMemo, useState } from 'react'
import type { StrategyArticle } from '@/core/api/contentRecords'
import { contents } from '@/core/api/useContents'
import { useApp } from '@/core/state'

const MOST_ARTICLES = 7

export type AssetTag = { filter: string; typeProduct: string }
const assetOf = ({ filter, typeProduct }: AssetTag) => `${filter} ${typeProduct}`

/** The newest strategies on one kind of asset, in the language of the app; nothing until they are there. */
export function useStrategies({ filter, typeProduct }: AssetTag) {
  const locale = useApp(s => s.locale)
  const asked = useMemo(() => ({ filter, typeProduct, locale }), [filter, typeProduct, locale])
  const [answered, setAnswered] = useState<typeof asked>()
  const [loaded, setLoaded] = useState({ asset: '', articles: [] as StrategyArticle[] })
  useEffect(() => {
    let isLatest = true
    contents.getTradingCentral({
      product: asked.typeProduct,
      productType: asked.filter,
      successAction: ({ data }) => {
        const articles = data?.items?.article?.slice(0, MOST_ARTICLES) ?? []
        if (isLatest) setLoaded({ asset: assetOf(asked), articles })
      },
      finalAction: () => isLatest && setAnswered(asked),
    })
    return () => {
      isLatest = false
    }
  }, [asked])
  // A change of language keeps the articles until it has its own.
  return answered === asked || loaded.asset === assetOf(asked) ? loaded.articles : undefined
}
