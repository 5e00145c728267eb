/*
 * Form that closes a position, whole or in part, with a market order for the opposite side. The
 * lot is kept as text and on each render is parsed, checked against the position and the quote,
 * and turned into an estimate of the profit. A press goes through useOrderRun, which supplies the
 * account and the busy flag. Only an order that was done leads to the toast, the tracking and
 * leave.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { trackTrading } from '@/core/trackTrading'
import { appendPriceSymbol } from '@/core/util/trade'
import { BUY_SELL_TYPE, CMD, ORDER_TYPE, sendOrder, showTradingToast } from '@/gateway'
import { type KeyIn, textsOf, translator } from '@/i18n'
import { Button, Card, CustomText, FieldMessage, useAppTheme, useTrackingIds } from '@/ui'
import { FormTab, type OrderTabProps } from '../orderDetail'
import { acceptsClosingLot, check, closingSteps, numberOf, partOf, stepped, textOf } from '../rules'
import { TradeInput } from '../stepper'
import { useOrderRun } from '../useOrderRun'
import { useProfitColor } from '../useProfitColor'
import { useSteady } from '../useSteady'
import { SymbolDataOpenPositionView } from './SymbolDataOpenPositionView'
import { usePosition } from './usePosition'

const t = textsOf('closePositionTab')

/** Closes the position or a part of it at the market. */
export function ClosePositionTab({ order, leave }: OrderTabProps) {
  const { appTheme } = useAppTheme()
  const position = usePosition(order)
  const { symbol, orderId, cmd, roundLot } = order
  const { run, isBusy } = useOrderRun('add', { orderId, symbol })
  // Starts with the whole position. useState takes this value on the first render only, so a later
  // change of roundLot leaves the typed text alone.
  const [lot, setLot] = useState(textOf(roundLot))

  const { quote, pnl } = position
  // Text that yields no number counts as 0 lots, which brings the estimate to 0; whether an order
  // may go is decided by the state below.
  const lots = numberOf(lot) ?? 0
  // There is a third outcome besides right and wrong: an empty field or a lone point blocks the
  // button but shows no message.
  const state = check(lot, acceptsClosingLot(roundLot, quote))
  // The share of the profit that falls to the typed lots: with 100 on 1 lot, 0.25 lots give 25.
  // The full lot takes pnl as it is, so that no floating-point rounding makes it differ from the
  // position's own figure.
  const estimate = lots === roundLot ? pnl : (pnl * lots) / roundLot
  const estimateColor = useProfitColor()(estimate)
  const step = (operation: 'add' | 'minus') => () => setLot(stepped(operation, lot, closingSteps(roundLot, quote)))

  const close = useSteady(() =>
    run(async ({ account }) => {
      // Repeats the condition that disables the button, so a lot that does not pass is not sent
      // even if close is reached another way.
      if (state !== 'right') return
      // A bought position is closed by selling, a sold one by buying. The orderId names the
      // position to close; without it nothing here would tie the order to that position.
      const result = await sendOrder('add', account, {
        symbol,
        ordType: ORDER_TYPE.MARKET_ORDER,
        side: cmd === CMD.BUY ? BUY_SELL_TYPE.SELL : BUY_SELL_TYPE.BUY,
        roundLot: lots,
        price: 0,
        orderId,
        sl: 0,
        tp: 0,
      })
      // After a refusal the form stays open with its lot, ready for another press.
      if (result.kind !== 'done') return
      showTradingToast({ type: 'SUCCESS', props: { msgId: translator.t('tradeMessage.success.closPosition') } })
      trackTrading('page_market_close_position', { symbol, orderId: result.orderId })
      leave()
    }),
  )

  const id = useTrackingIds('ClosePositionTab')
  // These buttons only fill in the field; nothing is sent until the close button is pressed. A
  // third of 1 lot becomes 0.33.
  const part = (label: KeyIn<'closePositionTab'>, btnKey: string, amount: number) => (
    <Button
      key={btnKey}
      id={id(btnKey)}
      disabled={isBusy}
      onPress={() => setLot(textOf(amount))}
      style={[styles.part, appTheme.coreBgColorOpacity1]}
    >
      <CustomText bold numberOfLines={1} adjustsFontSizeToFit tone="core" size="xs">
        {t(label)}
      </CustomText>
    </Button>
  )
  // Plus stops at the whole position. Minus stops at the quote's smallest lot, and also on an
  // empty field or a 0.
  return (
    <FormTab
      button={
        <Button
          id={id('sell')}
          title={t('button.sell')}
          disabled={state !== 'right'}
          isLoading={isBusy}
          onPress={close}
        />
      }
    >
      <SymbolDataOpenPositionView order={order} position={position} />
      <Card>
        <TradeInput
          label={translator.t('placeOrder.tradeLogSize')}
          value={lot}
          onChangeText={setLot}
          onAdd={step('add')}
          onMinus={step('minus')}
          disabledAdd={!!lot && lots === roundLot}
          disabledMinus={!lot || lot === '0' || lots === quote.lotMin}
        />
        <View>
          {state === 'wrong' && <FieldMessage>{t('invalidLotValue')}</FieldMessage>}
          <CustomText tone="light" size="xs">{`${t('range')}≤${textOf(roundLot)}`}</CustomText>
        </View>
        <View style={styles.parts}>
          {part('full', 'K_full_lot', roundLot)}
          {part('oneHalf', 'one_half_lot', partOf(roundLot, 2, quote))}
          {part('oneThird', 'one_third_lot', partOf(roundLot, 3, quote))}
          {part('oneQuarter', 'one_quarter_lot', partOf(roundLot, 4, quote))}
        </View>
        <View style={styles.estimate}>
          <CustomText tone="core" size="sm" style={styles.label}>
            {t('estProfit')}
          </CustomText>
          <CustomText bold isMontserrat style={[styles.figure, { color: estimateColor }]}>
            {appendPriceSymbol(estimate, quote.digits)}
          </CustomText>
        </View>
      </Card>
    </FormTab>
  )
}

const styles = StyleSheet.create({
  parts: { flexDirection: 'row', gap: 8 },
  part: { flex: 1, borderRadius: 6, paddingVertical: 9, paddingHorizontal: 4, alignItems: 'center' },
  estimate: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 12 },
  label: { flexShrink: 1 },
  figure: { fontSize: fontSize.md, lineHeight: 22 },
})
