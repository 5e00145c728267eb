import { type Ref, useContext, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSystem } from '@/core/state'
import { numericTable } from '@/core/util/tables'
import { translator } from '@/i18n'
import { Chips, useRouteName } from '@/ui'
import { NewsAnalysis } from './analysis/NewsAnalysis'
import type { ContentTab } from './HomeTabs'
import { HomeLoads } from './loads'
import { NewsCalender } from './news/NewsCalender'
import { TabsStrategy } from './strategies/TabsStrategy'

export const HomepageTab = numericTable({ forex: 0, silverAndGold: 1, petrol: 2, num: 3 })

/** As the research service names them; "null" is its word for all of a kind. */
const assets = [
  { title: 'forex', filter: 'forex', typeProduct: 'null' },
  { title: 'silverAndGold', filter: 'commodities', typeProduct: 'gold,silver' },
  { title: 'petrol', filter: 'commodities', typeProduct: 'Brent (ICE),Crude Oil (WTI)' },
  { title: 'num', filter: 'index', typeProduct: 'null' },
] as const

type Props = {
  toggleSwitch: ContentTab
  /** Gets what the content does when the reader reaches its end. */
  atEnd?: Ref<() => void>
}

/** What the header and both rows of tabs take of the window at least, with the room at the page's end. */
const FRAME_HEIGHT = 190

/** What the chosen tab of the home page shows. */
export function HomeAssetDetail(props: Props) {
  const { height } = useWindowDimensions()
  // Content that doesn't fill the window would let the page jump under the finger that chose it.
  return (
    <View style={{ minHeight: height - FRAME_HEIGHT }}>
      <Content {...props} />
    </View>
  )
}

/** The strategies' filter outlasts a visit to the other tabs. */
function Content({ toggleSwitch, atEnd }: Props) {
  const screenName = useRouteName()
  const kvfr = useSystem(s => s.kvfr)
  const [chosen, choose] = useState<number>(HomepageTab.forex)
  const { round } = useContext(HomeLoads)
  if (toggleSwitch === 2) return <NewsCalender key={round} type="calender" />
  if (toggleSwitch === 3) return <NewsCalender key={round} type="news" />
  if (toggleSwitch === 4) return <NewsAnalysis key={round} atEnd={atEnd} />

  const shown = assets.filter(({ filter }) => !kvfr || filter !== 'index')
  const asset = shown.find(({ title }) => HomepageTab[title] === chosen) ?? assets[0]
  return (
    <View>
      <Chips<number>
        look="button"
        data={shown.map(({ title }) => ({ title: translator.t(`homePage.${title}`), value: HomepageTab[title] }))}
        value={HomepageTab[asset.title]}
        onPress={choose}
        idOf={value => ({ screenName, componentName: 'HomeAssetDetail', btnKey: assets[value]?.title })}
        style={styles.filters}
      />
      <TabsStrategy homeAssetTag={asset} />
    </View>
  )
}

const styles = StyleSheet.create({ filters: { paddingHorizontal: 16, paddingTop: 4, paddingBottom: 12 } })
