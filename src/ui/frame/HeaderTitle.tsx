import { StyleSheet } from 'react-native'
import { CustomText } from '../CustomText'

/** A header's title: before its end is cut off, it takes a second line and then smaller letters. */
export const HeaderTitle = ({ text }: { text: string }) => (
  <CustomText
    bold
    accessibilityRole="header"
    numberOfLines={2}
    adjustsFontSizeToFit
    minimumFontScale={0.75}
    tone="core"
    style={styles.title}
  >
    {text}
  </CustomText>
)

const styles = StyleSheet.create({ title: { fontSize: 17, lineHeight: 21, textAlign: 'center' } })
