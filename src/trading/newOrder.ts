import { useEffect, useState } from 'react'
import { symbolOpenTimeApi } from '@/core/api/useSymbolOpenTime'
import { useAppNavigation } from '@/core/routes'
import { numbered } from '@/core/util/latest'
import { type AddOrderFields, loginStore, MT4_RETURN_CODE, sendOrder, showTradingToast } from '@/gateway'
import { translator } from '@/i18n'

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
  /** Only "open" lets an order through. Who has left the screen meanwhile wants none, even when he is back. */
  const [askMarket] = useState(() => async (symbolName: string) => {
    const isWanted = checks.next()
    const login = loginStore.getState()
    let answer = 'unknown' as 'open' | 'closed' | 'unknown'
    await symbolOpenTimeApi.getSymbolOpenTime({
      symbolName,
      successAction: ({ isOpen }) => {
        answer = isOpen ? 'open' : 'closed'
      },
    })
    if (!isWanted() || !isFocused()) return 'left'
    // The price that was pressed came over a connection that has ended meanwhile.
    if (answer === 'open' && login !== loginStore.getState()) answer = 'unknown'
    // No answer is no closed market.
    const msgId = answer === 'closed' ? translator.t('chart.marketClose') : MT4_RETURN_CODE.NETWORK_ERROR
    if (answer !== 'open') showTradingToast({ type: 'FAIL', props: { msgId } })
    return answer
  })
  return askMarket
}
