import { StyleSheet } from 'react-native'
import { CustomText, type TextTone } from './CustomText'

type Props = { title: string; onPress: () => void; tone?: TextTone }

/** A link inside a sentence. */
export const InlineLink = ({ title, onPress, tone = 'link' }: Props) => (
  <CustomText role="link" tone={tone} onPress={onPress} style={styles.link}>
    {title}
  </CustomText>
)

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } })
