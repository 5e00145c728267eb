import { useEffect, useState } from 'react'
import { symbolOpenTimeApi } from '@/core/api/useSymbolOpenTime'
import { useAppNavigation } from '@/core/routes'
import { numbered } from '@/core/util/latest'
import { type AddOrderFields, beforeOrder, loginStore, MT4_RETURN_CODE, sendOrder, showTradingToast } from '@/gateway'
import { translator } from '@/i18n'

/** Nobody wants an order at the market's price any more so long after the press: the line stood still. */
const PRESS_MS = 5000

/** Places the order and tells when it is done: then it gives the order's number. */
export async function placeOrder(account: string, fields: AddOrderFields) {
  const result = await sendOrder('add', account, fields)
  if (result.kind !== 'done') return undefined
  showTradingToast({ type: 'SUCCESS', props: { msgId: translator.t('tradeMessage.success.addOrder') } })
  return { orderId: result.orderId }
}

/** Asks whether the market is open, for order entry and quick trading. */
export function useMarketCheck() {
  const { isFocused, addListener } = useAppNavigation()
  const [checks] = useState(numbered)
  useEffect(() => {
    const endListening = addListener('blur', checks.end)
    return () => {
      endListening()
      checks.end() // the screen may go on with another symbol
    }
  }, [addListener, checks])
  /**
   * Only "open" lets an order through. Who has left the screen meanwhile wants none, even when he is back. `isAtMarket`: the
   * order that follows trades at the price of the press.
   */
  const [askMarket] = useState(() => async (symbolName: string, isAtMarket: boolean) => {
    const isWanted = checks.next()
    const login = loginStore.getState()
    let answer = 'unknown' as 'open' | 'closed' | 'unknown'
    const pressedAt = Date.now()
    await beforeOrder(
      symbolOpenTimeApi.getSymbolOpenTime({
        symbolName,
        successAction: ({ isOpen }) => {
          answer = isOpen ? 'open' : 'closed'
        },
      }),
    )
    if (!isWanted() || !isFocused()) return 'left'
    // The price that was pressed is that of a connection which has ended meanwhile, or of long ago.
    const isOld = login !== loginStore.getState() || Date.now() - pressedAt > PRESS_MS
    if (answer === 'open' && isAtMarket && isOld) answer = 'unknown'
    // No answer is no closed market.
    const msgId = answer === 'closed' ? translator.t('chart.marketClose') : MT4_RETURN_CODE.NETWORK_ERROR
    if (answer !== 'open') showTradingToast({ type: 'FAIL', props: { msgId } })
    return answer
  })
  return askMarket
}
