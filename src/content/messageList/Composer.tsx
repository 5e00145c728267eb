import { useRef, useState } from 'react'
import { Platform, StyleSheet, type TextInput, type TextInputKeyPressEvent, View } from 'react-native'
import { colors, flex, margin } from '@/core/palette'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, Spinner, TextField, useAppTheme } from '@/ui'

type Props = {
  isSendingPhoto: boolean
  onSend: (text: string) => Promise<boolean>
  onPressAttachment: () => unknown
}

const isBrowser = Platform.OS === 'web'

/** The input of a conversation. It holds the draft itself, so that typing renders no message. */
export function Composer({ isSendingPhoto, onSend, onPressAttachment }: Props) {
  const { isDark, appTheme } = useAppTheme()
  const [shown, show] = useState('')
  const [textsOnTheirWay, setTextsOnTheirWay] = useState(0)
  const field = useRef<TextInput>(null)
  const draft = useRef('') // a second press can come before the next render
  const write = (text: string) => {
    draft.current = text
    show(text)
  }

  const send = async () => {
    const text = draft.current.trim()
    if (!text) return
    write('')
    setTextsOnTheirWay(count => count + 1)
    const isSent = await onSend(text)
    setTextsOnTheirWay(count => count - 1)
    if (!isSent) write([text, draft.current].filter(Boolean).join('\n')) // before what has been typed since
  }

  /** At a keyboard Enter sends, unless Shift is down or it only ends the choice of a Chinese word. */
  const sendOnEnter = (event: TextInputKeyPressEvent) => {
    const { key, shiftKey, isComposing, keyCode } = event.nativeEvent as Partial<KeyboardEvent>
    if (key !== 'Enter' || shiftKey || isComposing || keyCode === 229) return
    event.preventDefault()
    send()
  }

  const isBlank = !shown.trim()
  return (
    <View style={[styles.bar, { borderTopColor: appTheme.separator.backgroundColor }]}>
      <Button accessibilityLabel={translator.t('message.attachment')} onPress={onPressAttachment} style={styles.button}>
        {isSendingPhoto ? <Spinner aria-hidden /> : <Icon name="attachment" isDark={isDark} />}
      </Button>
      <View style={[styles.box, appTheme.cardBgColor2]}>
        <TextField
          ref={field}
          multiline
          placeholder={translator.t('message.enterYourMessage')}
          value={shown}
          onChangeText={write}
          {...(isBrowser && { numberOfLines: 1, onKeyPress: sendOnEnter })}
          style={[styles.field, isBrowser && !!shown && growing]}
        />
      </View>
      <Button
        accessibilityLabel={translator.t('common.submit')}
        disabled={isBlank}
        onPress={() => {
          if (isBrowser) field.current?.focus() // the button is off until something is typed
          return send()
        }}
        style={styles.button}
      >
        {isBlank && textsOnTheirWay ? (
          <Spinner aria-hidden />
        ) : (
          <Icon name="send" color={isBlank ? colors.lightText : colors.primaryColor} />
        )}
      </Button>
    </View>
  )
}

/** A phone's field grows with its text by itself. */
const growing = { fieldSizing: 'content' } as object

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    padding: margin.xxs,
    paddingVertical: margin.xs,
    borderTopWidth: 1,
  },
  button: { ...flex.center, width: 44, height: 40 },
  box: { ...flex.row, flex: 1, minHeight: 40, paddingHorizontal: 14, borderRadius: 20 },
  field: { maxHeight: 128, paddingVertical: 9, fontSize: 15, lineHeight: 22 },
})
