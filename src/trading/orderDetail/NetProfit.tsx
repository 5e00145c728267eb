/*
 * Sets a title and its hint on the left against one amount on the right, inside a card.
 */
import { type ColorValue, StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { Card, CustomText } from '@/ui'

/**
 * `value` is finished text: the sum, its rounding and its sign are up to the caller, as is the
 * colour that goes with them.
 */
type Total = { title: string; hint: string; value: string; color?: ColorValue }

/** What a trade brings after all costs. */
export function NetProfit({ title, hint, value, color }: Total) {
  return (
    <Card>
      <View style={styles.row}>
        <View style={styles.title}>
          <CustomText bold tone="core" size="sm" style={styles.label}>
            {title}
          </CustomText>
          <CustomText tone="light" style={styles.hint}>
            {hint}
          </CustomText>
        </View>
        <CustomText bold isMontserrat style={[styles.total, { color }]}>
          {value}
        </CustomText>
      </View>
    </Card>
  )
}

/**
 * Both the title's column and its label may shrink, so a long title wraps instead of pushing the
 * amount out of the card.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  label: { flexShrink: 1 },
  title: { flexShrink: 1, gap: 2 },
  hint: { fontSize: fontSize.xs, lineHeight: 17 },
  total: { fontSize: fontSize.lg, lineHeight: 24 },
})
