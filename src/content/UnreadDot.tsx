import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { translator } from '@/i18n'

/** Keeps its place when it doesn't show. */
export const UnreadDot = ({ isShown }: { isShown: boolean }) =>
  isShown ? (
    <View accessible role="img" aria-label={translator.t('message.unread')} style={[styles.dot, styles.red]} />
  ) : (
    <View style={styles.dot} />
  )

const styles = StyleSheet.create({
  dot: { width: 8, height: 8, borderRadius: 4 },
  red: { backgroundColor: colors.red },
})
