import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '@/core/palette'

/** The brand's page, which covers the app while it starts; what went wrong stands in its middle. */
export function StartPage({ children }: { children?: ReactNode }) {
  return (
    <View style={styles.page}>
      <View style={styles.upper}>
        <Text style={styles.name}>KORVEL</Text>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, alignItems: 'center', backgroundColor: colors.primaryColor },
  upper: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 24 },
  name: { color: 'white', fontSize: 32 },
})
