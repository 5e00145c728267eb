/*
 * Edits the price of a pending order. The typed text is the only state; the limit, the verdict on
 * the text and the hint are worked out again from the latest quote at each render. A price that
 * was right can therefore turn wrong while the user looks at it, which also disables the button.
 */
import { useState } from 'react'
import { MAX_TRADE_VALUE } from '@/core/constants'
import { CMD, useQuote } from '@/gateway'
import { textsOf, translator } from '@/i18n'
import { Button, Card, useRouteName } from '@/ui'
import { FormTab, type OrderTabProps } from '../orderDetail'
import { check, edgesOf, isRightOrEmpty, numberOf, priceRule, sideOf, stepped, textOf } from '../rules'
import { TradeField, TradeInput } from '../stepper'
import { useSteady } from '../useSteady'
import { SymbolDataPendingOrderView } from './SymbolDataPendingOrderView'
import { usePendingRequest } from './usePendingRequest'

const t = textsOf('updateOrderTab')

/** The price that the order waits for. It stays on its side of the market, so that the order stays of its kind. */
export function UpdateOrderTab(props: OrderTabProps) {
  const { symbol, cmd, openPrice } = props.order
  const screenName = useRouteName()
  const quote = useQuote(symbol, whole => whole)
  // Only the first render reads `openPrice`, so a later change of the order doesn't overwrite what
  // is being typed.
  const [price, setPrice] = useState(textOf(openPrice))
  const { change, isBusy } = usePendingRequest(props)

  // A buy limit and a sell stop wait for the market to fall to them, the other kinds for it to
  // rise.
  const place = cmd === CMD.BUY_LIMIT_PENDING || cmd === CMD.SELL_STOP_PENDING ? 'below' : 'above'
  // `edgesOf` gets no third argument here, so it measures from the market, not from the order's
  // price as the stops tab does. With an ask of 1.0812 and a distance of 0.0001, a buy limit gets
  // the hint ≤1.0811.
  const { edge, sign, accepts, steps } = priceRule(place, edgesOf(quote, sideOf(cmd)), quote.point)
  const state = check(price, accepts)
  // Steps are bounded by 0 and the largest trade value, not by the market's limit, so they can
  // lead to a price that `check` calls wrong.
  const step = (operation: 'add' | 'minus') => () =>
    setPrice(stepped(operation, price, { ...steps, least: 0, most: MAX_TRADE_VALUE }))
  // An empty field may be confirmed too: the order then keeps the price it has.
  const confirm = useSteady(() => isRightOrEmpty(state) && change({ openPrice: numberOf(price) }))
  return (
    <FormTab
      button={
        <Button
          id={{ screenName, componentName: 'UpdateOrderTab', btnKey: 'confirm' }}
          title={t('button.confirmEdit')}
          disabled={!isRightOrEmpty(state)}
          isLoading={isBusy}
          onPress={confirm}
        />
      }
    >
      <SymbolDataPendingOrderView order={props.order} />
      <Card>
        <TradeField
          title={t('openPrice')}
          error={state === 'wrong' && translator.t('placeOrder.invalidLimitPriceValue')}
          hints={[`${t('priceRange')}${sign}${textOf(edge)}`]}
        >
          <TradeInput
            label={t('openPrice')}
            placeHolder={t('openPrice')}
            value={price}
            onChangeText={setPrice}
            onAdd={step('add')}
            onMinus={step('minus')}
          />
        </TradeField>
      </Card>
    </FormTab>
  )
}
