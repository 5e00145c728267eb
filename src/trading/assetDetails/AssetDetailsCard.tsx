/*
 * Draws one movement of the account as a card, with its kind and time on the left and its signed
 * amount on the right. The item comes in ready made; the card only converts its price to dollars
 * and words the rest.
 */
import dayjs from 'dayjs'
import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { addNumberSeparator } from '@/core/util/format'
import { useDollars } from '@/gateway'
import { translator } from '@/i18n'
import { CustomText, useAppTheme } from '@/ui'
import { useProfitColor } from '../useProfitColor'
import type { AssetHistoryItem } from './movements'

export function AssetDetailsCard({ item }: { item: AssetHistoryItem }) {
  const { appTheme } = useAppTheme()
  // The hook gives a converter, applied here at once. Sign, colour and figure all use the
  // converted amount, so they agree. Zero counts as a gain and gets a plus; a negative amount
  // brings its own minus.
  const amount = useDollars()(item.price)
  // A time of 0 counts as missing and shows a dash; dayjs would otherwise print a date around the
  // start of 1970.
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
      <CustomText bold isMontserrat style={[styles.amount, { color: useProfitColor()(amount) }]}>
        {(amount < 0 ? '' : '+') + addNumberSeparator(amount)}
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
