import { StyleSheet } from 'react-native'
import { colors, fontSize } from '@/core/palette'
import { asTyped } from '@/core/util/typed'
import { translator } from '@/i18n'
import { Button, FigureField, IconAdd, IconMinus, InputContainer, useAppTheme, useIsLocked, useRouteName } from '@/ui'

type Props = {
  value: string
  placeHolder?: string
  /** What the field says; names its parts for screen readers. */
  label?: string
  /** Gets the text as typed, a comma as a point. */
  onChangeText?: (text: string) => void
  onAdd?: () => void
  onMinus?: () => void
  onBlur?: () => void
  /** A step that way makes no sense now. */
  disabledAdd?: boolean
  disabledMinus?: boolean
  disabled?: boolean
}

/** A field for a lot or a price between a minus and a plus button. Whoever shows it holds the text and works out the steps. */
export function TradeInput({
  value,
  placeHolder = translator.t('placeOrder.inputPlaceholder'),
  label = '',
  onChangeText,
  onAdd,
  onMinus,
  onBlur,
  disabledAdd,
  disabledMinus,
  disabled: isOff = false,
}: Props) {
  const isLocked = useIsLocked()
  const disabled = isOff || isLocked
  const { isDark } = useAppTheme()
  const screenName = useRouteName()
  const sign = (btnKey: 'minus' | 'add', isDimmed: boolean | undefined, press?: () => void) => (
    <Button
      id={{ screenName, componentName: 'TradeInput', btnKey }}
      accessibilityLabel={`${label} ${btnKey === 'add' ? '+' : '−'}`.trim()}
      aria-disabled={disabled || isDimmed}
      disabled={disabled}
      onPress={() => (isDimmed ? undefined : press?.())}
      pressKey={value} // each step may be followed by the next at once
      style={[styles.button, isDimmed && styles.dimmed]}
    >
      {btnKey === 'add' ? <IconAdd isDark={isDark} /> : <IconMinus isDark={isDark} />}
    </Button>
  )
  return (
    <InputContainer style={styles.row}>
      {sign('minus', disabledMinus, onMinus)}
      <FigureField
        value={value}
        placeholder={placeHolder}
        placeholderTextColor={colors.lightText}
        accessibilityLabel={label || placeHolder}
        onChangeText={text => onChangeText?.(asTyped(text))}
        onBlur={onBlur}
        editable={!disabled}
        inputMode="decimal"
        bold
        isMontserrat={!!value}
        style={styles.field}
      />
      {sign('add', disabledAdd, onAdd)}
    </InputContainer>
  )
}

const styles = StyleSheet.create({
  row: { padding: 0, paddingHorizontal: 4, minHeight: 48 },
  button: { padding: 8 },
  dimmed: { opacity: 0.3 },
  field: { textAlign: 'center', fontSize: fontSize.md, height: 46 },
})
