/*
 * Prints a provider's headline figures in one card, three to a line, each value above its label.
 * The two returns pass through a helper that adds the sign, the percent sign and the trend colour,
 * while the rest keep the default colour. An absent figure is shown as 0.
 */
import { StyleSheet, View } from 'react-native'
import type { ProviderRating } from '@/core/api/useCopyTrade'
import { textsOf } from '@/i18n'
import { Amount, Card, CustomText } from '@/ui'
import { useTrend } from '../../useTrend'
import { plusOf } from '../texts'

const t = textsOf('copyTrading.signalProviderDetail')

/** The six headline figures, as the portal gives them. */
export function ProviderInvestmentReturn({ provider }: { provider: ProviderRating }) {
  const { colorOf } = useTrend()
  // A value of 4.2 becomes "+4.2%", -3 becomes "-3%" with the minus it already has, and no value
  // becomes "0%". The raw value goes to colorOf, so an absent one arrives there as undefined and
  // not as 0.
  const growth = (value?: number) => ({ value: `${plusOf(value)}${value ?? 0}%`, color: colorOf(value) })
  const figures: { label: string; value: string | number; color?: string }[] = [
    { label: t('totalReturn'), ...growth(provider.returnAllTime) },
    { label: t('totalReturnDay'), ...growth(provider.returnDay) },
    { label: t('accountAge'), value: provider.age ?? 0 },
    { label: t('returnVolatility'), value: provider.returnVolatility ?? 0 },
    { label: t('sharpeRatio'), value: provider.sharpeRatio ?? 0 },
    { label: t('maxDrawdown'), value: `${provider.maxDrawdown ?? 0}%` },
  ]
  return (
    <Card style={styles.card}>
      {figures.map(({ label, value, color }) => (
        <View key={label} style={styles.figure}>
          <Amount size="md" style={[styles.centred, !!color && { color }]}>
            {value}
          </Amount>
          <CustomText tone="light" size="xs" style={[styles.centred, styles.label]}>
            {label}
          </CustomText>
        </View>
      ))}
    </Card>
  )
}

/**
 * The column gap has to stay 0: three figures of 33.3% fill 99.9% of a line, and a gap between
 * them would push the third onto the next one.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 0, paddingHorizontal: 4 },
  figure: { width: '33.3%', gap: 2, paddingHorizontal: 2 },
  centred: { textAlign: 'center' },
  label: { fontSize: 11, lineHeight: 15 },
})
