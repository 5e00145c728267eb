import { StyleSheet } from 'react-native'
import { CustomText } from '@/ui'

/** A header's title that may take two lines: the portal's titles are long, and differ only in their last word. */
export const LongTitle = ({ text }: { text: string }) => (
  <CustomText bold accessibilityRole="header" numberOfLines={2} tone="core" size="md" style={styles.title}>
    {text}
  </CustomText>
)

const styles = StyleSheet.create({ title: { lineHeight: 19, textAlign: 'center' } })
