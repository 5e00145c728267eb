import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors, fontSize } from '@/core/palette'
import { useSystem } from '@/core/state'
import { translator } from '@/i18n'
import { IconSearch, Page, TabBar, TextField, tabPage, useAppTheme } from '@/ui'
import { readFavourites, type Visit } from '../favourites'
import { marketTabs } from '../marketTabs'
import { FoundSymbols } from './FoundSymbols'

const Tabs = createMaterialTopTabNavigator()

/** Finds a symbol by code or name, stars it, and opens it. */
export function SymbolSearch() {
  const { isDark, appTheme } = useAppTheme()
  const isReview = useSystem(s => s.kvfr)
  const [text, setText] = useState('')
  const [visit] = useState<Visit>([])
  useEffect(() => {
    readFavourites()
  }, [])
  const box = (
    <View style={[styles.box, appTheme.cardBgColor2]}>
      <IconSearch isDark={isDark} />
      <TextField
        value={text}
        onChangeText={setText}
        placeholder={translator.t('trade.inputSymbolPlaceholder')}
        placeholderTextColor={colors.lightText}
        autoComplete="off"
        autoCorrect={false}
        style={styles.field}
      />
    </View>
  )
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
  box: {
    width: '100%',
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 10,
    borderRadius: 18,
  },
  field: { fontSize: fontSize.sm },
})
