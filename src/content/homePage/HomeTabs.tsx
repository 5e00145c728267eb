import { View } from 'react-native'
import { translator } from '@/i18n'
import { TextTabs, useAppTheme, useTrackingIds } from '@/ui'

const tabs = [
  { id: 1, key: 'strategy' },
  { id: 2, key: 'calender' },
  { id: 3, key: 'fastNews' },
  { id: 4, key: 'analysis' },
] as const
export type ContentTab = (typeof tabs)[number]['id']

const keyOf = (tab: ContentTab) => tabs.find(({ id }) => id === tab)?.key ?? ''

type Props = { toggleSwitch: ContentTab; setToggleSwitch: (tab: ContentTab) => void }

export function HomeTabs({ toggleSwitch, setToggleSwitch }: Props) {
  const { appTheme } = useAppTheme()
  const idOf = useTrackingIds('HomeTabs')
  return (
    <View style={appTheme.contentBgColor}>
      <TextTabs
        size="md"
        barWidth="40%"
        tabs={tabs.map(({ id, key }) => ({ value: id, title: translator.t(`homePage.${key}`) }))}
        value={toggleSwitch}
        onPress={setToggleSwitch}
        idOf={chosen => idOf(keyOf(chosen))}
      />
    </View>
  )
}
