/*
 * Stacks a scrolling list of cards above an optional footer. The button sits outside the
 * `ScrollView`, so it doesn't scroll away.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppTheme } from '@/ui'

/** A tab's cards, with its main button always in reach. */
export function FormTab({ children, button }: { children: ReactNode; button?: ReactNode }) {
  const { appTheme } = useAppTheme()
  const { bottom } = useSafeAreaInsets()
  // The bottom inset goes to whichever part lies lowest: the footer, or the cards when there is no
  // button. An inset of 34 makes a padding of 46.
  return (
    <View style={styles.tab}>
      <ScrollView
        contentContainerStyle={[styles.content, !button && { paddingBottom: 12 + bottom }]}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        {children}
      </ScrollView>
      {button && <View style={[styles.footer, appTheme.cardBgColor, { paddingBottom: 12 + bottom }]}>{button}</View>}
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  content: { padding: 12, gap: 10 },
  footer: { paddingHorizontal: 16, paddingTop: 12 },
})
