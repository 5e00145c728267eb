import { View } from 'react-native'
import { translator } from '@/i18n'
import { useAppTheme, useRouteName } from '@/ui'
import { TextTabs } from '../TextTabs'

const tabs = [
  { id: 1, key: 'strategy' },
  { id: 2, key: 'calender' },
  { id: 3, key: 'fastNews' },
  { id: 4, key: 'analysis' },
] as const
export type ContentTab = (typeof tabs)[number]['id']

type Props = { toggleSwitch: ContentTab; setToggleSwitch: (tab: ContentTab) => void }

export function HomeTabs({ toggleSwitch, setToggleSwitch }: Props) {
  const { appTheme } = useAppTheme()
  const screenName = useRouteName()
  return (
    <View style={appTheme.contentBgColor}>
      <TextTabs
        height={46}
        selected={toggleSwitch}
        onSelect={setToggleSwitch}
        tabs={tabs.map(({ id, key }) => ({
          id,
          label: translator.t(`homePage.${key}`),
          tracked: { screenName, componentName: 'HomeTabs', btnKey: key },
        }))}
      />
    </View>
  )
}
