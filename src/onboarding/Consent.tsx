/*
 * Shows a consent sentence with links next to a check box that is controlled from outside. The
 * same pieces are used twice: joined to plain text as the label of the box, and rendered as text
 * and links beside it. A press on the box or on the sentence reports through `onValueChange`, and
 * the caller has to hand the new value back.
 */
import { StyleSheet, View } from 'react-native'
import { margin } from '@/core/palette'
import { CustomCheckBox, CustomText, InlineLink, type TextTone } from '@/ui'

/**
 * The text is also the React key of the link, so two links of one sentence need different texts.
 */
type Link = { text: string; onPress: () => void }
type Props = {
  id: string
  value: boolean
  onValueChange: (value: boolean) => void
  pieces: (string | Link)[]
  linkTone?: TextTone
}

/** A check box whose sentence holds links. They stand beside the box, where screen readers and the keyboard find them. */
export function Consent({ id, value, onValueChange, pieces, linkTone }: Props) {
  // Pieces are joined without a separator, so they bring their own spaces: 'I accept the ' and a
  // link 'terms' give 'I accept the terms'.
  const label = pieces.map(piece => (typeof piece === 'string' ? piece : piece.text)).join('')
  return (
    <View style={styles.row}>
      <CustomCheckBox id={id} label={label} value={value} onValueChange={onValueChange} containerStyle={styles.box} />
      <CustomText tone="core" size="sm" role="none" onPress={() => onValueChange(!value)} style={styles.sentence}>
        {pieces.map(piece =>
          typeof piece === 'string' ? (
            piece
          ) : (
            <InlineLink key={piece.text} title={piece.text} tone={linkTone} onPress={piece.onPress} />
          ),
        )}
      </CustomText>
    </View>
  )
}

/**
 * The padding gives the box more room around it, and the equal negative margins on the left and at
 * the top pull it back into line with the sentence.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  box: { padding: margin.xs, marginLeft: -margin.xs, marginTop: -margin.xs },
  sentence: { flex: 1 },
})
