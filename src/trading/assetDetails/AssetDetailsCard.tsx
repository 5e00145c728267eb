import dayjs from 'dayjs'
import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { type CandleDisplayMode, useTradeRelatedStore } from '@/core/state'
import { getPriceStyle } from '@/core/util/price'
import { translator } from '@/i18n'
import { CustomText, useAppTheme } from '@/ui'
import type { AssetHistoryItem } from './movements'

const formattedPrice = (price: number) => (price < 0 ? '-' : '+') + Math.abs(price).toLocaleString()

/** Money that comes in has the colour of rising prices. */
export function getAssetAmountColor(mode: CandleDisplayMode, amount?: number) {
  const { highColor, lowColor } = getPriceStyle(mode)
  return amount === undefined ? undefined : amount < 0 ? lowColor : highColor
}

export function AssetDetailsCard({ item }: { item: AssetHistoryItem }) {
  const { appTheme } = useAppTheme()
  const mode = useTradeRelatedStore(s => s.candleDisplayMode)
  return (
    <View style={[styles.card, appTheme.cardBgColor]}>
      <View style={styles.about}>
        <CustomText bold tone="core" size="sm">
          {translator.t(`assetDetail.${item.type}`)}
        </CustomText>
        <CustomText isMontserrat tone="light" style={styles.date}>
          {item.exeTime ? dayjs(item.exeTime).format('YYYY/MM/DD HH:mm') : '-'}
        </CustomText>
      </View>
      <CustomText bold isMontserrat style={[styles.amount, { color: getAssetAmountColor(mode, item.price) }]}>
        {formattedPrice(item.price)}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderRadius: 8,
    padding: 14,
    marginHorizontal: 12,
    marginBottom: 8,
  },
  about: { flex: 1, gap: 2 },
  date: { fontSize: fontSize.xs, lineHeight: 17 },
  amount: { fontSize: fontSize.md, lineHeight: 22 },
})
