import { useContext, useEffect, useMemo, useState } from 'react'
import type { StrategyArticle } from '@/core/api/contentRecords'
import { contents } from '@/core/api/useContents'
import { useApp } from '@/core/state'
import { HomeLoads } from '../loads'

const MOST_ARTICLES = 7

export type AssetTag = { filter: string; typeProduct: string }
const assetOf = ({ filter, typeProduct, loads }: AssetTag & { loads: { edition: number } }) =>
  `${filter} ${typeProduct} ${loads.edition}`

/**
 * The newest strategies on one kind of asset, in the language of the app; nothing until they are there. A change of
 * language keeps them until it has its own.
 */
export function useStrategies({ filter, typeProduct }: AssetTag) {
  const locale = useApp(s => s.locale)
  const loads = useContext(HomeLoads)
  const [attempt, setAttempt] = useState(1)
  const asked = useMemo(
    () => ({ filter, typeProduct, locale, attempt, loads }),
    [filter, typeProduct, locale, attempt, loads],
  )
  const [answered, setAnswered] = useState<typeof asked>()
  const [failedAsset, setFailedAsset] = useState('')
  const [loaded, setLoaded] = useState({ asset: '', articles: [] as StrategyArticle[] })
  useEffect(() => {
    let isLatest = true
    contents.getTradingCentral({
      product: asked.typeProduct,
      productType: asked.filter,
      successAction: ({ data }) => {
        const articles = data?.items?.article?.slice(0, MOST_ARTICLES) ?? []
        if (!isLatest) return
        setLoaded({ asset: assetOf(asked), articles })
        setFailedAsset('')
      },
      failAction: () => isLatest && setFailedAsset(assetOf(asked)),
      finalAction: () => isLatest && setAnswered(asked),
    })
    return () => {
      isLatest = false
    }
  }, [asked])
  const articles = loaded.asset === assetOf(asked) ? loaded.articles : undefined
  return {
    articles,
    hasFailed: !articles && failedAsset === assetOf(asked),
    isLoading: answered !== asked,
    retry: () => setAttempt(attempt + 1),
  }
}
