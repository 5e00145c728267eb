import { useEffect, useState } from 'react'
import { symbolOpenTimeApi } from '@/core/api/useSymbolOpenTime'
import { rootNavigationRef, SCREENS, useAppNavigation } from '@/core/routes'
import { numbered } from '@/core/util/latest'
import { type AddOrderFields, showTradingToast } from '@/gateway'
import { translator } from '@/i18n'
import { useOrderRequest } from './orderRequest'

export const showMarketCloseToast = () =>
  showTradingToast({ type: 'FAIL', props: { msgId: translator.t('chart.marketClose') } })

/** What order entry and quick trading do alike: ask whether the market is open, send, tell, and return to the tabs. */
export function useNewOrder() {
  const { isOut, isMounted, add } = useOrderRequest()
  const { isFocused, addListener } = useAppNavigation()
  const [checks] = useState(numbered)
  useEffect(() => addListener('blur', checks.end), [addListener, checks])
  const [order] = useState(() => ({
    isOut,
    /** Only "open" lets an order through. Whoever has left the screen meanwhile wants none, even when he is back. */
    async askMarket(symbolName: string) {
      const isWanted = checks.next()
      let answer = 'unknown' as 'open' | 'closed' | 'unknown'
      await symbolOpenTimeApi.getSymbolOpenTime({
        symbolName,
        successAction: ({ isOpen }) => {
          answer = isOpen ? 'open' : 'closed'
        },
      })
      if (!isWanted() || !isFocused()) return 'left'
      if (answer !== 'open') showMarketCloseToast()
      return answer
    },
    /** Gives the order's number once it is placed; nothing when it was refused. */
    async place(account: string, fields: AddOrderFields) {
      const { rtnCode, orderId } = await add(account, fields)
      if (rtnCode) return undefined
      showTradingToast({ type: 'SUCCESS', props: { msgId: translator.t('tradeMessage.success.addOrder') } })
      // Screens that were opened above this one close too.
      if (isMounted()) rootNavigationRef.navigate(SCREENS.MAIN, undefined, { pop: true })
      return { orderId }
    },
  }))
  return order
}
