import { StyleSheet, View } from 'react-native'
import { useAppNavigation } from '@/core/routes'
import { Button, CustomText, useAppTheme } from '@/ui'

/** Stands in for a screen that hasn't been built yet. */
export function NotBuilt({ route }: { route: { name: string } }) {
  const { appTheme } = useAppTheme()
  const navigation = useAppNavigation()
  return (
    <View style={[styles.page, appTheme.coreBgColor]}>
      <CustomText accessibilityRole="header" style={appTheme.coreTextColor}>
        {route.name}
      </CustomText>
      {navigation.canGoBack() && (
        <Button accessibilityLabel="Back" onPress={() => navigation.goBack()}>
          <CustomText style={appTheme.urlLink}>‹</CustomText>
        </Button>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 } })
