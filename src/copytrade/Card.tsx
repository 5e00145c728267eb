import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { CustomText, type Fact, FactsCard, useAppTheme } from '@/ui'

type Props = { title?: string; facts?: readonly Fact[]; children?: ReactNode; style?: StyleProp<ViewStyle> }

/** A card on the content's ground: its title, its rows of labels and values, and whatever else it holds. */
export function Card({ title, facts, children, style }: Props) {
  const { appTheme } = useAppTheme()
  return (
    <View style={[cardStyles.card, appTheme.cardBgColor, style]}>
      {!!title && (
        <CustomText bold accessibilityRole="header" tone="core" size="md">
          {title}
        </CustomText>
      )}
      {facts && <FactsCard facts={facts} style={cardStyles.bare} />}
      {children}
    </View>
  )
}

export const cardStyles = StyleSheet.create({
  card: { borderRadius: 8, padding: 14, gap: 14 },
  bare: { padding: 0 },
  /** Of a page of cards. */
  column: { paddingHorizontal: 15, paddingVertical: 14, gap: 14 },
  /** Around the button at the foot of such a page. */
  footer: { paddingHorizontal: 15, paddingVertical: 10 },
})
