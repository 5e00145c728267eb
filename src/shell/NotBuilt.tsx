import { StyleSheet, Text, View } from 'react-native'
import { useAppNavigation } from '@/core/routes'

/** Stands in for a screen that hasn't been built yet. */
export function NotBuilt({ route }: { route: { name: string } }) {
  const navigation = useAppNavigation()
  return (
    <View style={styles.page}>
      <Text accessibilityRole="header">{route.name}</Text>
      {navigation.canGoBack() && (
        <Text accessibilityRole="button" onPress={() => navigation.goBack()}>
          ‹
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, backgroundColor: 'white' },
})
