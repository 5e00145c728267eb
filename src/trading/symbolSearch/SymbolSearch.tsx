/*
 * Puts a search box in the page's title and a row of market tabs below it, each tab holding a
 * `FoundSymbols` list. The text lives here, above the tabs, so that it stays when the user changes
 * tabs and filters whichever list is shown.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { useSystem } from '@/core/state'
import { translator } from '@/i18n'
import { Page, SearchBox, TabBar, tabPage, useAppTheme } from '@/ui'
import { readFavourites, type Visit } from '../favourites'
import { marketTabs } from '../marketTabs'
import { FoundSymbols } from './FoundSymbols'

/**
 * Created once, outside the component: a navigator made during a render would be a new component
 * each time and lose its tabs' state.
 */
const Tabs = createMaterialTopTabNavigator()

/** Finds a symbol by code or name, stars it, and opens it. */
export function SymbolSearch() {
  const { appTheme } = useAppTheme()
  const isReview = useSystem(s => s.kvfr)
  const [text, setText] = useState('')
  // No setter is taken, so all tabs share this one array for as long as the screen is mounted.
  const [visit] = useState<Visit>([])
  // Runs once on mount. Its result isn't used here; the lists get the favourites from their own
  // hook.
  useEffect(() => {
    readFavourites()
  }, [])
  const box = (
    <SearchBox
      value={text}
      onChangeText={setText}
      placeholder={translator.t('trade.inputSymbolPlaceholder')}
      style={styles.box}
    />
  )
  // The tabs render through a function child, which passes on the current text; an inline
  // `component` would remount the list on every keystroke. `lazy` holds back a tab's list until it
  // is first opened.
  return (
    <Page title={box} headerContainerStyle={styles.title} rightBtnImage={null} style={styles.page}>
      <Tabs.Navigator
        screenLayout={tabPage}
        screenOptions={{ lazy: true, sceneStyle: appTheme.coreBgColor }}
        tabBar={props => <TabBar {...props} />}
      >
        {marketTabs(isReview).map(({ name, label, type }) => (
          <Tabs.Screen key={name} name={name} options={{ tabBarLabel: translator.t(label) }}>
            {() => <FoundSymbols type={type} text={text} visit={visit} />}
          </Tabs.Screen>
        ))}
      </Tabs.Navigator>
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { paddingBottom: 0 }, // the lists run to the edge
  title: { flexGrow: 1, maxWidth: '82%' },
  box: { width: '100%' },
})
