import { StyleSheet } from 'react-native'
import { CustomText, type TextTone } from './CustomText'

type Props = { title: string; onPress: () => void; tone?: TextTone }

/** A browser makes no press of the Enter key on a text. */
const onEnter = (press: () => void) => ({ onKeyDown: ({ key }: { key: string }) => key === 'Enter' && press() })

/** A link inside a sentence. */
export const InlineLink = ({ title, onPress, tone = 'link' }: Props) => (
  <CustomText role="link" tone={tone} onPress={onPress} {...onEnter(onPress)} style={styles.link}>
    {title}
  </CustomText>
)

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } })
