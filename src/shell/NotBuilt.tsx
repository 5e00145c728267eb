import { StyleSheet } from 'react-native'
import { CustomText, Page } from '@/ui'
import { tabScreens } from './screens'

/** Stands in for a screen that hasn't been built yet. */
export function NotBuilt({ route }: { route: { name: string } }) {
  const isTab = route.name in tabScreens
  return (
    <Page isTab={isTab} leftBtnImage={isTab ? 'LOGO' : 'BACK'} style={styles.page}>
      <CustomText tone="core">{route.name}</CustomText>
    </Page>
  )
}

const styles = StyleSheet.create({ page: { alignItems: 'center', justifyContent: 'center' } })
