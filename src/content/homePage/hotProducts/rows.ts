import { useCallback, useContext, useEffect, useState } from 'react'
import { getHotProducts, type HotProduct } from '@/core/api/hotProducts'
import { config } from '@/core/config'
import { untilAnswered } from '@/core/http/untilAnswered'
import { currentAccount, useAccountStage, useAuth } from '@/core/state'
import { type QuoteOf, useAllSymbols, useFiguresInFront, useSymbols } from '@/gateway'
import { HomeLoads } from '../loads'

const RELOAD_MS = 300_000
const MOST_ROWS = 9

export const splitSymbolArray = <T>(list: T[], size: number) =>
  Array.from({ length: Math.ceil(list.length / size) }, (_, i) => list.slice(i * size, (i + 1) * size))

/** The first symbol with both prices whose name begins as the product's does, up to its suffix. */
function symbolOf({ key }: HotProduct, symbols: string[], quoteOf: QuoteOf) {
  const [base = ''] = key.split(/[._-]/)
  return symbols.find(symbol => symbol.startsWith(base) && quoteOf(symbol).bid && quoteOf(symbol).ask)
}

/** Introducing brokers' accounts have no prices, nor have guests where the broker gives them no demo account. */
function useHasPrices() {
  const isLoggedIn = useAuth(s => !!s.accessToken)
  const { isIB } = useAccountStage(currentAccount)
  return isLoggedIn ? !isIB : !!config.SOCKET_DEMO_ACCOUNT
}

/**
 * The popular products that have live prices; nothing while either may still come. The list changes when a price comes
 * or goes, not when one moves.
 */
export function useHotRows() {
  const [products, setProducts] = useState<HotProduct[]>()
  const { round } = useContext(HomeLoads)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each round asks anew
  useEffect(() => {
    const ask = async () => {
      const answer = await getHotProducts()
      setProducts(held => (answer.kind === 'done' ? answer.data : (held ?? [])))
      return answer
    }
    let end = untilAnswered(ask)
    const timer = setInterval(() => {
      end()
      end = untilAnswered(ask)
    }, RELOAD_MS)
    return () => {
      clearInterval(timer)
      end()
    }
  }, [round])

  const listed = useAllSymbols()
  const symbols = useFiguresInFront(
    useCallback(
      (quoteOf: QuoteOf) => Object.fromEntries((products ?? []).map(one => [one.key, symbolOf(one, listed, quoteOf)])),
      [products, listed],
    ),
  )
  const hasPrices = useHasPrices()
  const arePricesHere = useSymbols().length > 0
  if (!products || (products.length && hasPrices && !arePricesHere)) return undefined
  return products
    .flatMap(product => {
      const symbol = symbols[product.key]
      return symbol ? [{ ...product, symbol }] : []
    })
    .slice(0, MOST_ROWS)
}
