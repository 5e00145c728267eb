import { StyleSheet, View } from 'react-native'
import { colors, margin } from '@/core/palette'
import { CustomCheckBox, CustomText, type TextTone } from '@/ui'

type Link = { text: string; onPress: () => void }
type Props = {
  id: string
  value: boolean
  onValueChange: (value: boolean) => void
  pieces: (string | Link)[]
  linkTone?: TextTone
}

/** A browser makes no press of the Enter key on a text. */
const onEnter = (press: () => void) => ({ onKeyDown: ({ key }: { key: string }) => key === 'Enter' && press() })

/** A check box whose sentence holds links. They stand beside the box, where screen readers and the keyboard find them. */
export function Consent({ id, value, onValueChange, pieces, linkTone = 'link' }: Props) {
  const label = pieces.map(piece => (typeof piece === 'string' ? piece : piece.text)).join('')
  return (
    <View style={styles.row}>
      <CustomCheckBox
        id={id}
        label={label}
        value={value}
        onValueChange={onValueChange}
        defaultBorderColor={colors.lightText}
        containerStyle={styles.box}
      />
      <CustomText tone="core" size="sm" role="none" onPress={() => onValueChange(!value)} style={styles.sentence}>
        {pieces.map(piece =>
          typeof piece === 'string' ? (
            piece
          ) : (
            <CustomText
              key={piece.text}
              role="link"
              tone={linkTone}
              onPress={piece.onPress}
              {...onEnter(piece.onPress)}
              style={styles.link}
            >
              {piece.text}
            </CustomText>
          ),
        )}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  box: { padding: margin.xs, marginLeft: -margin.xs, marginTop: -margin.xs },
  sentence: { flex: 1 },
  link: { textDecorationLine: 'underline' },
})
