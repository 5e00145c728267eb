import { StyleSheet } from 'react-native'
import { CustomText } from '../CustomText'

/** A header's title that may take two lines, where its end must not be cut off. */
export const LongTitle = ({ text }: { text: string }) => (
  <CustomText bold accessibilityRole="header" numberOfLines={2} tone="core" size="md" style={styles.title}>
    {text}
  </CustomText>
)

const styles = StyleSheet.create({ title: { lineHeight: 19, textAlign: 'center' } })
