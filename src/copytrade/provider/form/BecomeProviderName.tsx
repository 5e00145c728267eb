/*
 * Draws a card with an avatar button beside a nickname field, and an error line underneath when
 * there is one. The name is controlled: the field shows `providerName` and hands each edit to
 * `setProviderName`, so the parent keeps the text and decides on the message. The remaining props
 * go on to the avatar button as they came.
 */
import { StyleSheet, View } from 'react-native'
import { borderRadius, colors } from '@/core/palette'
import { translator } from '@/i18n'
import { Card, FieldMessage, InputContainer, TextField } from '@/ui'
import { AvatarButton, type AvatarProps } from '../avatar/AvatarButton'

type Props = AvatarProps & {
  providerName: string
  setProviderName: (name: string) => void
  /**
   * Undefined and an empty text both mean no fault: `!!` makes either false, so the border colour,
   * the invalid mark and the line below stay away together.
   */
  providerNameErrMsg?: string
}

/** The card with a provider's picture and nickname. */
export function BecomeProviderName({ providerName, setProviderName, providerNameErrMsg, ...avatar }: Props) {
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <AvatarButton {...avatar} componentName="BecomeProviderName" size={48} />
        <InputContainer style={[styles.box, !!providerNameErrMsg && styles.wrong]}>
          <TextField
            bold
            accessibilityLabel={translator.t('copyTrading.becomeProviderSettingConfirm.nickname')}
            aria-invalid={!!providerNameErrMsg}
            value={providerName}
            onChangeText={setProviderName}
            style={styles.text}
          />
        </InputContainer>
      </View>
      {!!providerNameErrMsg && <FieldMessage>{providerNameErrMsg}</FieldMessage>}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  box: { flex: 1, paddingHorizontal: 12, borderRadius },
  wrong: { borderColor: colors.primaryColor },
  text: { fontSize: 14 },
})
