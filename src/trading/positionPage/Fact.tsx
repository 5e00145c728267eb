/*
 * Sets a light label beside its value in small text, and lets the caller's style override the
 * row's own.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { CustomText } from '@/ui'

/**
 * The value is drawn inside a text, so a component given here should come down to text too.
 */
type Props = { label: string; value: ReactNode; style?: StyleProp<ViewStyle> }

/** A small label with its figure beside it. */
export function Fact({ label, value, style }: Props) {
  return (
    <View style={[styles.fact, style]}>
      <CustomText tone="light" size="xs">
        {label}
      </CustomText>
      <CustomText isMontserrat tone="core" size="xs">
        {value}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', columnGap: 4 },
})
