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
  /** As it stood in the field when the button was pressed. */
  lot: string
  /** Of a double tap, so far; the second sends the order. */
  taps: number
}

const SEEN_MS = 500

export function useQuickTrading(symbol: string, onMarketClosed: () => void) {
  const [lot, showLot] = useState('')
  const order = useNewOrder()
  const { navigate, isFocused } = useAppNavigation()
  const latest = useRef({ lot, symbol, onMarketClosed })
  latest.current = { lot, symbol, onMarketClosed }
  /** What the field said until it was left. */
  const typed = useRef({ lot: '', until: Number.NEGATIVE_INFINITY })
  /**
   * The lot of a press is the one that the finger aimed at: in a browser that very press takes the focus from the field,
   * which then rounds its lot.
   */
  const seenLot = () => (performance.now() - typed.current.until < SEEN_MS ? typed.current.lot : latest.current.lot)

  const [trader] = useState(() => {
    let asking: Press | undefined
    let armed = { buy: false, sell: false }

    function disarm() {
      armed = { buy: false, sell: false }
      if (asking) asking.taps = 0
    }

    async function send(side: Side, lotText: string) {
      const { symbol } = latest.current
      const account = currentAccount(accountStageStore.getState()).data?.accountCode
      if (!account) return
      const roundLot = check(lotText, acceptsLot(readQuote(symbol))) === 'right' && numberOf(lotText)
      if (!roundLot) return showTradingToast({ type: 'FAIL', props: { msgId: MT4_RETURN_CODE.INVALID_LOT } })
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
        if (order.isOut() || !isFocused()) return
        const lot = seenLot()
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
        if (mine.mode === 'SINGLE_CLICK') return send(side, mine.lot)
        if (mine.mode === 'DOUBLE_CLICK') {
          armed[side] = mine.taps === 1
          return mine.taps === 2 ? send(side, mine.lot) : undefined
        }
        navigate(SCREENS.PLACE_ORDER, {
          orderType: 'market',
          symbol,
          selectedAction: side === 'buy' ? 'ask' : 'bid',
        })
      },
    }
  })
  useReplies(({ rtnCode }) => {
    if (rtnCode) trader.disarm()
  })

  const typeLot = (text: string) => {
    trader.disarm()
    typed.current.until = Number.NEGATIVE_INFINITY
    showLot(text)
  }
  /** Takes over a lot as the symbol trades it: on its step, within its limits. */
  const onLotUpdate = (value: number) => {
    const { lotMin, lotMax, lotStep } = readQuote(symbol)
    typeLot(textOf(Math.min(lotMax, Math.max(lotMin, onStep(value, lotStep)))))
  }
  return {
    lot,
    typeLot,
    onLotUpdate,
    leaveField() {
      const value = numberOf(lot)
      if (value === undefined) return
      onLotUpdate(value)
      typed.current = { lot, until: performance.now() }
    },
    press: trader.press,
  }
}
