/*
 * Supplies the parts that the dashboard's cards share: a titled frame around a LoadArea, a compact
 * selector and a notice for a lack of figures. A card hands its loading and failure flags to the
 * frame and puts its own content inside.
 */
import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { flex, fontSize } from '@/core/palette'
import { translator } from '@/i18n'
import { Card, CustomText, type DropDownItem, DropDownSelector, LoadArea, useAppTheme } from '@/ui'

/** The frame of the dashboard's cards. */
export const FiguresCard = ({ title, ...area }: ComponentProps<typeof LoadArea> & { title: string }) => (
  <Card title={title} style={styles.card}>
    <LoadArea {...area} />
  </Card>
)

/**
 * V ties the three together: onPress can only receive a value of the same union as `value` and
 * `data`.
 */
type SelectorProps<V extends string> = { data: readonly DropDownItem<V>[]; value: V; onPress: (value: V) => unknown }

/** A small selector in a card, as wide as its text. */
export function CardSelector<V extends string>(props: SelectorProps<V>) {
  const { appTheme } = useAppTheme()
  return (
    <DropDownSelector
      {...props}
      hiddenHeader
      containerStyle={styles.selector}
      dropDownContainerStyle={[styles.field, { borderColor: appTheme.separator.backgroundColor }]}
      textStyle={[styles.choice, appTheme.lightText]}
    />
  )
}

export const NoFigures = () => (
  <View style={styles.empty}>
    <CustomText tone="light" size="sm" style={styles.centred}>
      {translator.t('ibHome.noData')}
    </CustomText>
    <CustomText tone="light" size="xs" style={styles.centred}>
      {translator.t('ibHome.changeCriteria')}
    </CustomText>
  </View>
)

/**
 * In React Native a flex of -1 keeps the text at its own width and lets it shrink when room is
 * short; with alignSelf and maxWidth the selector fits its text but stays within the card.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: 12 },
  selector: { alignSelf: 'flex-start', maxWidth: '100%' },
  field: { minHeight: 32, paddingHorizontal: 10, paddingVertical: 4 },
  choice: { flex: -1, fontSize: fontSize.xs },
  empty: { ...flex.center, gap: 4, height: 140 },
  centred: { textAlign: 'center' },
})
