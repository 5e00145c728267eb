import { useEffect, useState } from 'react'
import { SCREENS } from '@/core/routes'
import { useAllSymbols, useSymbols } from '@/gateway'
import { readFavourites } from '../favourites'

const { TRADE_SELF_CHOICE, TRADE_FOREX } = SCREENS

/** A market may have symbols, but no prices. */
const LONGEST_WAIT_MS = 3000

/**
 * The tab that opens first: the favourites, if one of them can be traded. Nothing until the first prices are there, and
 * never another one afterwards.
 */
export function useFirstTab() {
  const [firstTab, setFirstTab] = useState<typeof TRADE_SELF_CHOICE | typeof TRADE_FOREX>()
  const listed = useAllSymbols()
  const onOffer = useSymbols()
  useEffect(() => {
    if (firstTab || !listed.length) return
    const choose = async () => {
      const favourites = await readFavourites()
      const hasOne = favourites.some(symbol => onOffer.includes(symbol))
      setFirstTab(chosen => chosen ?? (hasOne ? TRADE_SELF_CHOICE : TRADE_FOREX))
    }
    const timer = setTimeout(choose, onOffer.length ? 0 : LONGEST_WAIT_MS)
    return () => clearTimeout(timer)
  }, [firstTab, listed, onOffer])
  return firstTab
}
