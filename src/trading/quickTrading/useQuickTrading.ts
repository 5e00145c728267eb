import { useEffect, useRef, useState } from 'react'
import { SCREENS, showTabs, useAppNavigation } from '@/core/routes'
import { type TradeMode, tradeRelatedStore } from '@/core/state'
import { trackTrading } from '@/core/trackTrading'
import {
  BUY_SELL_TYPE,
  isOrderOut,
  MT4_RETURN_CODE,
  ORDER_TYPE,
  readQuote,
  showTradingToast,
  useReplies,
} from '@/gateway'
import { textsOf } from '@/i18n'
import { announce } from '@/platform/screenReader'
import { placeOrder, useMarketCheck } from '../newOrder'
import { acceptsLot, check, numberOf, onStep, type Side, textOf } from '../rules'
import { useOrderRun } from '../useOrderRun'

const t = textsOf('tradeDetail')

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
  const [asked, showAsked] = useState<Press>()
  const [armedSides, showArmed] = useState({ buy: false, sell: false })
  const askMarket = useMarketCheck()
  const { run, order, isWaiting } = useOrderRun('add', { symbol })
  const { navigate, isFocused } = useAppNavigation()
  const latest = useRef({ lot, symbol, onMarketClosed, run })
  latest.current = { lot, symbol, onMarketClosed, run }
  /** The lot as it stood when the last finger went down: leaving the field may round it before the finger is up. */
  const aimedAt = useRef<string>(undefined)

  const [trader] = useState(() => {
    let asking: Press | undefined
    let armed = { buy: false, sell: false }

    function disarm() {
      armed = { buy: false, sell: false }
      showArmed(armed)
      if (asking) asking.taps = 0
    }

    const send = (side: Side, roundLot: number) =>
      latest.current.run(async ({ account, isLeft }) => {
        const { symbol } = latest.current
        const placed = await placeOrder(account, {
          symbol,
          ordType: ORDER_TYPE.MARKET_ORDER,
          side: side === 'buy' ? BUY_SELL_TYPE.BUY : BUY_SELL_TYPE.SELL,
          roundLot,
          price: 0,
          sl: 0,
          tp: 0,
        })
        if (!placed) return
        if (!isLeft()) showTabs()
        trackTrading('page_market_order_complete', { symbol, ...placed })
      })

    return {
      disarm,
      /** Trades, arms the side or opens the order form, as the user's mode has it. */
      async press(side: Side) {
        const lot = aimedAt.current ?? latest.current.lot
        aimedAt.current = undefined
        if (isOrderOut('add', latest.current) || !isFocused()) return
        if (asking) {
          // The second tap of a double tap may come while the market is still asked for the first.
          if (asking.mode !== 'DOUBLE_CLICK' || asking.side !== side || asking.taps >= 2) return
          asking.taps += 1
          asking.lot = lot
          return
        }
        const mine = { side, mode: tradeRelatedStore.getState().tradeMode, lot, taps: armed[side] ? 2 : 1 }
        asking = mine
        showAsked(mine)
        const { symbol, onMarketClosed } = latest.current
        const isQuick = mine.mode === 'SINGLE_CLICK' || mine.mode === 'DOUBLE_CLICK'
        const market = await askMarket(symbol, isQuick)
        asking = undefined
        showAsked(undefined)
        if (market === 'closed') onMarketClosed()
        if (market !== 'open') return
        if (!isQuick) {
          const selectedAction = side === 'buy' ? 'ask' : 'bid'
          return navigate(SCREENS.PLACE_ORDER, { orderType: 'market', symbol, selectedAction })
        }
        const roundLot = check(mine.lot, acceptsLot(readQuote(symbol))) === 'right' && numberOf(mine.lot)
        if (!roundLot) {
          disarm()
          return showTradingToast({ type: 'FAIL', props: { msgId: MT4_RETURN_CODE.INVALID_LOT } })
        }
        if (mine.mode === 'SINGLE_CLICK') return send(side, roundLot)
        armed = { ...armed, [side]: mine.taps === 1 }
        showArmed(armed)
        // Nothing shows it, and a screen reader makes one press of a double tap.
        if (armed[side]) announce(t('armed', { side: t(side) }))
        return mine.taps === 2 ? send(side, roundLot) : undefined
      },
    }
  })
  useReplies(({ rtnCode }) => {
    if (rtnCode) trader.disarm()
  })
  // The first tap was meant for a price of before.
  useEffect(() => {
    if (isWaiting) trader.disarm()
  }, [isWaiting, trader])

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
    /** The sides whose next press sends the order. */
    armed: armedSides,
    /** Neither side can be pressed yet. */
    isWaiting,
    /** The side whose press waits for the market check. */
    asking: asked?.side,
    /** The side of the order that is out. */
    sending: order && (order.side === BUY_SELL_TYPE.BUY ? ('buy' as const) : ('sell' as const)),
    /** The lot is that of an order which is out or about to leave. A double tap's may change between the taps. */
    isLotFixed: !!order || asked?.mode === 'SINGLE_CLICK',
  }
}
