/*
 * Draws the order form for one kind of order and turns touches into changes of a draft that its
 * caller holds. Each render takes the present quote, has readDraft judge the draft's texts against
 * it, and draws field states, stepper limits, hints and the button from the result. Typed text and
 * the chosen side go up through form.change and form.setStop, come back in a new draft and are
 * judged again. Side, lot and price are shared with the other kind of order, while the stops are
 * kept per kind.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { fontSize } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useAppContent } from '@/core/state'
import { addNumberSeparator } from '@/core/util/format'
import { useAccountFigures, useDollars, useQuote } from '@/gateway'
import { type KeyIn, textsOf, withColon } from '@/i18n'
import { ArrowRight, Button, CustomSwitch, CustomText, useAppTheme } from '@/ui'
import { type FieldState, type Steps, stepped, textOf } from '../rules'
import { TradeField, TradeInput } from '../stepper'
import { type OrderKind, readDraft, type Stop } from './draft'
import { SideCard } from './SideCard'
import type { OrderForm } from './usePlaceOrder'

const t = textsOf('placeOrder')
/**
 * Screen and component are the same for the buttons here, so btnKey is what tells their usage
 * records apart.
 */
const idOf = (btnKey: string) => ({ screenName: SCREENS.PLACE_ORDER, componentName: 'PlaceOrder', btnKey })

/** The form as one kind of order needs it. */
export function OrderTab({ kind, form }: { kind: OrderKind; form: OrderForm }) {
  const { draft, change, symbol } = form
  const { isDark, appTheme } = useAppTheme()
  const { bottom } = useSafeAreaInsets()
  const { navigate } = useAppNavigation()
  // The quote is taken whole because readDraft needs its prices, point, digits and lot limits
  // together, and the side cards show bid and ask from the same one.
  const quote = useQuote(symbol, whole => whole)
  const name = useAppContent(s => s.SymbolName[symbol])
  const toDollars = useDollars()
  // Undefined until there are account figures, which the hint shows as "-". The test is against
  // undefined, so a free margin of 0 still appears as an amount.
  const freeMargin = useAccountFigures()?.freeMargin
  const read = readDraft(draft, kind, quote)
  const { market } = read

  /** A stepper's handlers; without a quote there is nothing to start from. */
  const input = (label: string, text: string, steps: Steps, onChangeText: (text: string) => void) => {
    // Returns a handler rather than stepping at once. The stepped text goes through the same
    // onChangeText as typing, so it is judged by the same rules.
    const step = (operation: 'add' | 'minus') => () => read.hasQuote && onChangeText(stepped(operation, text, steps))
    const handlers = { onChangeText, onAdd: step('add'), onMinus: step('minus') }
    // Fields stay locked until a side is chosen. readDraft takes a missing action for a sale, so
    // without this lock the steppers would start from a seller's prices.
    return { label, value: text, disabled: !draft.action, ...handlers }
  }
  // One stop with its switch, drawn alike for take profit and stop loss. While the switch is off
  // the state is "empty", so no error shows and the input isn't drawn. For a limit order the hint
  // is missing until the pending price reads as a number, since the edge is measured from that
  // price. Typing passes isOn again because setStop replaces the whole field.
  const stopField = (stop: Stop, invalid: KeyIn<'placeOrder'>) => {
    const { isOn, text } = draft.stops[kind][stop]
    const { state, steps, hint } = read[stop]
    const title = t(stop)
    return (
      <TradeField
        title={title}
        error={state === 'wrong' && t(invalid)}
        end={
          <CustomSwitch
            accessibilityLabel={title}
            switchSize="small"
            selected={isOn}
            onChangeValue={next => form.setStop(kind, stop, next)}
          />
        }
        hints={[isOn && !!draft.action && hint && `${withColon(`${title}($)`)}${hint}`]}
      >
        {isOn && <TradeInput {...input(title, text, steps, next => form.setStop(kind, stop, true, next))} />}
      </TradeField>
    )
  }
  // An empty field gives false here, so a form just opened shows no complaint, though the button
  // stays disabled until the field is right.
  const isWrong = (state: FieldState, key: KeyIn<'placeOrder'>) => state === 'wrong' && t(key)
  const card = [styles.card, appTheme.cardBgColor]
  return (
    <View style={styles.tab}>
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <Button id={idOf('search_symbol')} onPress={() => navigate(SCREENS.SYMBOL_SEARCH)} style={[card, styles.row]}>
          <CustomText tone="core" style={styles.label}>
            {t('productName')}
          </CustomText>
          <CustomText bold tone="core" style={styles.name}>
            {name ?? ''}
          </CustomText>
          <ArrowRight isDark={isDark} />
        </Button>
        <View accessibilityRole="radiogroup" style={styles.sides}>
          {(['bid', 'ask'] as const).map(action => (
            <SideCard
              key={action}
              id={idOf('select_action')}
              action={action}
              price={quote[action]}
              isChosen={draft.action === action}
              onPress={() => change({ action })}
            />
          ))}
        </View>
        {kind === 'limit' && (
          <View style={card}>
            <TradeField
              title={t('limitOrderPrice')}
              error={isWrong(read.price.state, 'invalidLimitPriceValue')}
              hints={[
                !!draft.action &&
                  read.hasQuote &&
                  `${t('range')}≤${textOf(market.below)} ${t('or')} ≥${textOf(market.above)}`,
              ]}
            >
              <TradeInput {...input(t('limitOrderPrice'), draft.price, read.price.steps, price => change({ price }))} />
            </TradeField>
          </View>
        )}
        <View style={card}>
          <TradeField
            title={t('tradeLogSize')}
            error={isWrong(read.lot.state, 'invalidLotValue')}
            hints={[`${t('freeMargin')}${freeMargin === undefined ? '-' : addNumberSeparator(toDollars(freeMargin))}`]}
          >
            <TradeInput
              {...input(t('tradeLogSize'), draft.lot ?? '', read.lot.steps, lot => change({ lot }))}
              disabledMinus={draft.lot === undefined}
            />
          </TradeField>
        </View>
        <View style={card}>
          {stopField('takeProfit', 'invalidTPValue')}
          <View style={[styles.line, appTheme.separator]} />
          {stopField('stopLoss', 'invalidSLValue')}
        </View>
      </ScrollView>
      <View style={[styles.footer, appTheme.cardBgColor, { paddingBottom: 12 + bottom }]}>
        <Button
          id={idOf('place_order')}
          title={t('makeOrder')}
          disabled={!read.canPlace}
          isLoading={form.isBusy}
          onPress={() => form.placeOrder(kind)}
        />
      </View>
    </View>
  )
}

/**
 * The footer's bottom padding isn't among these: it adds the safe area inset, which is known only
 * while drawing.
 */
const styles = StyleSheet.create({
  tab: { flex: 1 },
  content: { padding: 12, gap: 10 },
  card: { borderRadius: 8, padding: 14, gap: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 50 },
  label: { fontSize: fontSize.sm },
  name: { flex: 1, textAlign: 'right', fontSize: fontSize.sm },
  sides: { flexDirection: 'row', gap: 10 },
  line: { height: StyleSheet.hairlineWidth },
  footer: { paddingHorizontal: 16, paddingTop: 12 },
})
