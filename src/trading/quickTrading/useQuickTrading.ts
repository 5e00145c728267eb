import { useRef, useState } from 'react'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { accountStageStore, currentAccount, type TradeMode, tradeRelatedStore } from '@/core/state'
import { trackTrading } from '@/core/trackTrading'
import { BUY_SELL_TYPE, MT4_RETURN_CODE, ORDER_TYPE, readQuote, showTradingToast, useReplies } from '@/gateway'
import { useNewOrder } from '../newOrder'
import { acceptsLot, check, numberOf, onStep, type Side, textOf } from '../rules'

/** A press whose market check runs. */
type Press = {
  side: Side
  mode: TradeMode
  /** As it stood in the field when the finger went down. */
  lot: string
  /** Of a double tap, so far; the second sends the order. */
  taps: number
}

export function useQuickTrading(symbol: string, onMarketClosed: () => void) {
  const [lot, showLot] = useState('')
  const order = useNewOrder()
  const { navigate, isFocused } = useAppNavigation()
  const latest = useRef({ lot, symbol, onMarketClosed })
  latest.current = { lot, symbol, onMarketClosed }
  /** The lot as it stood when the last finger went down: leaving the field may round it before the finger is up. */
  const aimedAt = useRef<string>(undefined)

  const [trader] = useState(() => {
    let asking: Press | undefined
    let armed = { buy: false, sell: false }

    function disarm() {
      armed = { buy: false, sell: false }
      if (asking) asking.taps = 0
    }

    async function send(side: Side, roundLot: number) {
      const { symbol } = latest.current
      const account = currentAccount(accountStageStore.getState()).data?.accountCode
      if (!account) return
      const placed = await order.place(account, {
        symbol,
        ordType: ORDER_TYPE.MARKET_ORDER,
        side: side === 'buy' ? BUY_SELL_TYPE.BUY : BUY_SELL_TYPE.SELL,
        roundLot,
        price: 0,
        sl: 0,
        tp: 0,
      })
      if (placed) trackTrading('page_market_order_complete', { symbol, ...placed })
    }

    return {
      disarm,
      /** Trades, arms the side or opens the order form, as the user's mode has it. */
      async press(side: Side) {
        const lot = aimedAt.current ?? latest.current.lot
        aimedAt.current = undefined
        if (order.isOut() || !isFocused()) return
        if (asking) {
          // The second tap of a double tap may come while the market is still asked for the first.
          if (asking.mode !== 'DOUBLE_CLICK' || asking.side !== side || asking.taps >= 2) return
          asking.taps += 1
          asking.lot = lot
          return
        }
        const mine = { side, mode: tradeRelatedStore.getState().tradeMode, lot, taps: armed[side] ? 2 : 1 }
        asking = mine
        const { symbol, onMarketClosed } = latest.current
        const market = await order.askMarket(symbol)
        asking = undefined
        if (market === 'closed') onMarketClosed()
        if (market !== 'open') return
        if (mine.mode !== 'SINGLE_CLICK' && mine.mode !== 'DOUBLE_CLICK') {
          const selectedAction = side === 'buy' ? 'ask' : 'bid'
          return navigate(SCREENS.PLACE_ORDER, { orderType: 'market', symbol, selectedAction })
        }
        const roundLot = check(mine.lot, acceptsLot(readQuote(symbol))) === 'right' && numberOf(mine.lot)
        if (!roundLot) {
          disarm()
          return showTradingToast({ type: 'FAIL', props: { msgId: MT4_RETURN_CODE.INVALID_LOT } })
        }
        if (mine.mode === 'SINGLE_CLICK') return send(side, roundLot)
        armed[side] = mine.taps === 1
        return mine.taps === 2 ? send(side, roundLot) : undefined
      },
    }
  })
  useReplies(({ rtnCode }) => {
    if (rtnCode) trader.disarm()
  })

  const setLot = (text: string) => {
    trader.disarm()
    showLot(text)
  }
  const typeLot = (text: string) => {
    aimedAt.current = undefined
    setLot(text)
  }
  /** A lot as the symbol trades it: on its step, within its limits. */
  const traded = (value: number) => {
    const { lotMin, lotMax, lotStep } = readQuote(symbol)
    return textOf(Math.min(lotMax, Math.max(lotMin, onStep(value, lotStep))))
  }
  return {
    lot,
    typeLot,
    onLotUpdate: (value: number) => typeLot(traded(value)),
    leaveField() {
      const value = numberOf(lot)
      if (value !== undefined) setLot(traded(value))
    },
    aim() {
      aimedAt.current = lot
    },
    press: trader.press,
  }
}
