/*
 * Lays out the amounts of the selected account. A trading account gets four figures fed by the
 * gateway's hooks, a broker's account one balance that the caller passes in. Both draw through
 * `Figure`, which receives finished text, so separators, signs and dashes are settled before it.
 */
import { StyleSheet, View } from 'react-native'
import { flex } from '@/core/palette'
import { addNumberSeparator } from '@/core/util/format'
import { CCY, useAccountFigures, usePositions, useTotalProfit } from '@/gateway'
import { textsOf, translator } from '@/i18n'
import { Amount, CustomText, type TextSize, usePriceStyle } from '@/ui'
import { TeamPicture } from '../pictures'

const t = textsOf('profile')

type Props = {
  label: string
  value: string
  /** Of the card's width. */
  share: number
  color?: string
  size?: TextSize
}

/** A bold number over its label.  */
function Figure({ label, value, share, color, size = 'xl' }: Props) {
  // The group is read out as one item, label before value, although the eye meets the value first.
  return (
    <View
      accessible
      accessibilityLabel={`${label} ${value}`}
      role="group"
      style={[styles.figure, { width: `${share * 100}%` }]}
    >
      <Amount size={size} style={!!color && { color }}>
        {value}
      </Amount>
      <CustomText tone="light" size="xs">
        {label}
      </CustomText>
    </View>
  )
}

/** The figures of a trading account, which move with the market; dashes until the gateway has told them. */
export function LiveFigures({ ccy }: { ccy: string }) {
  const figures = useAccountFigures()
  // Profit is summed from the positions and not taken from `figures`, yet it too shows a dash
  // until `figures` is there.
  const profit = useTotalProfit(usePositions().data)
  const { highColor, lowColor } = usePriceStyle()
  // Zero takes the colour of a gain. An unknown amount takes that of a loss, so the dashes of
  // equity and balance have it.
  const colorOf = (amount?: number) => (amount !== undefined && amount >= 0 ? highColor : lowColor)
  // The text is built before this check, plus and percent signs included, and is dropped as a
  // whole while there are no figures.
  const shown = (text: string) => (figures ? text : '-')
  const { equity, balance, marginLevel } = figures ?? {}
  return (
    <View style={styles.grid}>
      <Figure
        share={0.6}
        label={t('amountLeft', { ccy })}
        value={shown(addNumberSeparator(equity))}
        color={colorOf(equity)}
      />
      <Figure
        share={0.4}
        label={t('balanceLeft', { ccy })}
        value={shown(addNumberSeparator(balance))}
        color={colorOf(balance)}
      />
      <Figure
        share={0.6}
        label={ccy === CCY.USC ? translator.t('closePositionTab.estProfit') : t('floatingProfit')}
        value={shown((profit >= 0 ? '+' : '') + addNumberSeparator(profit))}
        color={colorOf(profit)}
      />
      <Figure share={0.4} label={t('marginLevel')} value={shown(`${addNumberSeparator(marginLevel)}%`)} />
    </View>
  )
}

/** An introducing broker's account has no gateway: its one figure is the overview's. */
export const BrokerFigure = ({ balance, ccy }: { balance?: number; ccy: string }) => (
  <View style={styles.broker}>
    <Figure share={0.7} size="xxl" label={t('amountLeft', { ccy })} value={addNumberSeparator(balance)} />
    <TeamPicture />
  </View>
)

/**
 * Shares of 0.6 and 0.4 fill a row exactly, which makes two rows of two. A column gap would push
 * the second figure onto a line of its own, so the space between them is padding inside the
 * figure.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  figure: { paddingRight: 4 },
  broker: { ...flex.row, ...flex.between, alignItems: 'flex-end' },
})
