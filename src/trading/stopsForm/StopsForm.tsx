import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { round } from '@/core/util/round'
import { CCY, CMD, revalPlByType, type TradeOrder, useQuotes } from '@/gateway'
import { textsOf } from '@/i18n'
import { Button, Card, useAppTheme, useRouteName } from '@/ui'
import { FormTab } from '../orderDetail'
import { check, isRightOrEmpty, numberOf, type Place, placeOf, priceRule, sideOf, stepped, textOf } from '../rules'
import { TradeField, TradeInput } from '../stepper'
import { useSteady } from '../useSteady'

type Stop = keyof typeof placeOf
type Props = {
  order: TradeOrder
  /** What stands above the fields. */
  header: ReactNode
  /** The nearest prices on both sides where a stop may lie. */
  edges: Record<Place, number>
  /** One step of plus and minus, and the decimals of its result where they aren't those of the step. */
  point: number
  digits?: number
  /** A change is out. */
  isBusy: boolean
  /** 0 stands for none. */
  onConfirm: (stops: { tp: number; sl: number }) => unknown
}

const t = textsOf('tpslTab')
const texts = {
  takeProfit: { title: 'tp', range: 'tpRange', invalid: 'invalidTPValue' },
  stopLoss: { title: 'sl', range: 'slRange', invalid: 'invalidSLValue' },
} as const
const initialText = (price: number) => (price > 0 ? textOf(price) : '')

/** What closing at a price would bring, in dollars; a pending order counts as opened at its own. Nothing when that can't be told. */
function useEstimate(order: TradeOrder, price: number | undefined) {
  const cmd = sideOf(order.cmd) === 'buy' ? CMD.BUY : CMD.SELL
  return useQuotes(quoteOf => {
    // At 0 a position brings what it brings now; a pending order has no such figure.
    if (price === undefined || (!price && cmd !== order.cmd)) return undefined
    const profit = revalPlByType({ ...order, cmd }, CCY.USD, { price }, quoteOf)
    return profit === undefined ? undefined : round(profit, quoteOf(order.symbol).digits)
  })
}

/** Take profit and stop loss of an order that is there already. An empty field means none. */
export function StopsForm({ order, header, edges, point, digits, isBusy, onConfirm }: Props) {
  const { appTheme } = useAppTheme()
  const screenName = useRouteName()
  const [typed, setTyped] = useState({ takeProfit: initialText(order.tp), stopLoss: initialText(order.sl) })

  const read = (stop: Stop) => {
    const rule = priceRule(placeOf[stop][sideOf(order.cmd)], edges, point)
    return { ...rule, state: check(typed[stop], rule.accepts) }
  }
  const stops = { takeProfit: read('takeProfit'), stopLoss: read('stopLoss') }
  const isReady = isRightOrEmpty(stops.takeProfit.state) && isRightOrEmpty(stops.stopLoss.state)
  const estimates = {
    takeProfit: useEstimate(order, numberOf(typed.takeProfit)),
    stopLoss: useEstimate(order, numberOf(typed.stopLoss)),
  }

  const field = (stop: Stop) => {
    const { edge, sign, state, steps } = stops[stop]
    const { title, range, invalid } = texts[stop]
    const change = (text: string) => setTyped(old => ({ ...old, [stop]: text }))
    const step = (operation: 'add' | 'minus') => () =>
      change(stepped(operation, typed[stop], digits === undefined ? steps : { ...steps, digits }))
    const expected = estimates[stop]
    return (
      <TradeField
        title={t(title)}
        error={state === 'wrong' && t(invalid)}
        isHintCentred
        hints={[
          `${t(range)}${sign}${textOf(edge)}`,
          `${t('estPnL')}${expected === undefined ? '--' : textOf(expected)}`,
        ]}
      >
        <TradeInput
          label={t(title)}
          value={typed[stop]}
          onChangeText={change}
          onAdd={step('add')}
          onMinus={step('minus')}
        />
      </TradeField>
    )
  }
  const confirm = useSteady(
    () => isReady && onConfirm({ tp: numberOf(typed.takeProfit) ?? 0, sl: numberOf(typed.stopLoss) ?? 0 }),
  )
  return (
    <FormTab
      button={
        <Button
          id={{ screenName, componentName: 'TakeProfitStopLossTab', btnKey: 'confirm' }}
          title={t('button.confirmEdit')}
          disabled={!isReady}
          isLoading={isBusy}
          onPress={confirm}
        />
      }
    >
      {header}
      <Card>
        {field('takeProfit')}
        <View style={[styles.line, appTheme.separator]} />
        {field('stopLoss')}
      </Card>
    </FormTab>
  )
}

const styles = StyleSheet.create({ line: { height: StyleSheet.hairlineWidth } })
