import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { flex, fontSize, margin } from '@/core/palette'
import { useTradeRelatedStore } from '@/core/state'
import { addNumberSeparator } from '@/core/util/format'
import { getPriceStyle } from '@/core/util/price'
import { openPositionStore, useAccountFigures, useTotalProfit } from '@/gateway'
import { textsOf } from '@/i18n'
import { CustomText } from '@/ui'
import { TeamPicture } from '../pictures'

const t = textsOf('profile')

/** The page's and the card's margins at both sides. */
const MARGINS = 4 * margin.sm
/** Of a digit, against the font size. */
const DIGIT_WIDTH = 0.62

type Props = {
  label: string
  value: string
  /** Of the card's width. */
  share: number
  color?: string
  largest?: number
}

/** A bold number over its label. A long one gets smaller: no amount is cut. */
function Figure({ label, value, share, color, largest = fontSize.xl }: Props) {
  const room = (useWindowDimensions().width - MARGINS) * share
  const size = Math.min(largest, Math.floor(room / (value.length * DIGIT_WIDTH)))
  return (
    <View accessible accessibilityLabel={`${label} ${value}`} role="group" style={{ width: `${share * 100}%` }}>
      <CustomText
        bold
        isMontserrat
        tone="core"
        style={[{ fontSize: size, lineHeight: largest + 8 }, !!color && { color }]}
      >
        {value}
      </CustomText>
      <CustomText tone="light" size="xs">
        {label}
      </CustomText>
    </View>
  )
}

/** The figures of a trading account, which move with the market; dashes until the gateway has told them. */
export function LiveFigures({ ccy }: { ccy: string }) {
  const figures = useAccountFigures()
  const profit = useTotalProfit(openPositionStore(s => s.data))
  const { highColor, lowColor } = getPriceStyle(useTradeRelatedStore(s => s.candleDisplayMode))
  const colorOf = (amount?: number) => (amount !== undefined && amount >= 0 ? highColor : lowColor)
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
        label={t('floatingProfit')}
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
    <Figure share={0.7} largest={28} label={t('amountLeft', { ccy })} value={addNumberSeparator(balance)} />
    <TeamPicture />
  </View>
)

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  broker: { ...flex.row, ...flex.between, alignItems: 'flex-end' },
})
