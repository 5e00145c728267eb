import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors, fontSize } from '@/core/palette'
import { CustomText } from '@/ui'

type Props = {
  title: string
  /** Stands beside the title. */
  error?: string | false
  /** At the end of the title's line, such as a switch. */
  end?: ReactNode
  /** The lines under the field. */
  hints?: (string | false | undefined)[]
  children?: ReactNode
}

/** One field of a trading form: title and error, the stepper, and what helps to fill it in. */
export function TradeField({ title, error, end, hints = [], children }: Props) {
  return (
    <View style={styles.field}>
      <View style={styles.heading}>
        <CustomText bold tone="core" size="sm" style={styles.title}>
          {title}
        </CustomText>
        <CustomText accessibilityLiveRegion="polite" style={styles.error}>
          {error || ''}
        </CustomText>
        {end}
      </View>
      {children}
      {hints.map(
        (hint, i) =>
          !!hint && (
            <CustomText key={i} tone="light" size="xs">
              {hint}
            </CustomText>
          ),
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 24 },
  title: { flexShrink: 1 },
  error: { flex: 1, fontSize: fontSize.xs, lineHeight: 16, color: colors.primaryColor },
})
