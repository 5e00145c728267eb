import { Pressable, StyleSheet, Text } from 'react-native'
import { activeOpacity, borderRadius, colors, fontSize } from '@/core/palette'
import { translator } from '@/i18n'
import { StartPage } from './StartPage'

/** Stands in place of an app that couldn't be drawn, and so uses nothing that the app's own tree provides. */
export const CrashPage = ({ onRetry }: { onRetry: () => void }) => (
  <StartPage>
    <Pressable
      accessibilityRole="button"
      onPress={onRetry}
      style={({ pressed }) => [styles.button, pressed && { opacity: activeOpacity }]}
    >
      <Text style={styles.label}>{translator.t('common.retry')}</Text>
    </Pressable>
  </StartPage>
)

const styles = StyleSheet.create({
  button: { borderRadius, backgroundColor: colors.white, paddingHorizontal: 32, paddingVertical: 11 },
  label: { color: colors.primaryColor, fontSize: fontSize.lg, fontWeight: '600' },
})
