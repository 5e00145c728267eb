/*
 * Draws the profile menu as a single card. The hook decides which rows there are and what they do;
 * this component only picks the control for each and adds the tracking ids.
 */
import { StyleSheet } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { Card, cardPage, MenuRow, Page, SwitchRow } from '@/ui'
import { useProfileMenu } from './useProfileMenu'

export function PersonalProfile({ route }: ScreenProps<'PERSONAL_PROFILE'>) {
  const rows = useProfileMenu()
  return (
    <Page isScrolling isContent title={translator.t('profile.personal')} rightBtnImage={null} style={cardPage.body}>
      <Card style={styles.card}>
        {rows.map(({ key, title, onPress, isOn }, i) => {
          // The last row has no line: of three rows, those at 0 and 1 get one. An `isOn` of false
          // still makes a switch; only undefined makes a plain row.
          const row = { title, hasLine: i < rows.length - 1 }
          return isOn === undefined ? (
            <MenuRow
              key={key}
              {...row}
              id={{ screenName: route.name, componentName: 'PersonalProfile', btnKey: 'tab' }}
              customField={{ customField1: key }}
              onPress={onPress}
            />
          ) : (
            <SwitchRow key={key} {...row} isOn={isOn} onChange={onPress} />
          )
        })}
      </Card>
    </Page>
  )
}

const styles = StyleSheet.create({
  card: { gap: 0, paddingVertical: 0 },
})
