/*
 * Draws a rounded panel in the card colour of the theme, with a heading, an optional line below it
 * and the given children.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { margin } from '@/core/palette'
import { CustomText, useAppTheme } from '@/ui'

/**
 * An empty description is left out like a missing one; `!!` keeps the empty string itself from
 * being rendered bare inside a view.
 */
export function Card({ title, description, children }: { title: string; description?: string; children: ReactNode }) {
  const { appTheme } = useAppTheme()
  return (
    <View style={[styles.card, appTheme.cardBgColor]}>
      <View style={styles.heading}>
        <CustomText bold accessibilityRole="header" tone="core" size="lg">
          {title}
        </CustomText>
        {!!description && (
          <CustomText tone="light" size="xs">
            {description}
          </CustomText>
        )}
      </View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: margin.sm, padding: margin.sm, borderRadius: 8 },
  heading: { gap: margin.xxs },
})
