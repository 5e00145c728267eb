import { StyleSheet, View } from 'react-native'
import { borderRadius, margin } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { CustomSwitch, MenuRow, Page, useAppTheme } from '@/ui'
import { useProfileMenu } from './useProfileMenu'

export function PersonalProfile({ route }: ScreenProps<'PERSONAL_PROFILE'>) {
  const { appTheme } = useAppTheme()
  const rows = useProfileMenu()
  return (
    <Page isScrolling isContent title={translator.t('profile.personal')} rightBtnImage={null} style={styles.page}>
      <View style={[styles.card, appTheme.cardBgColor]}>
        {rows.map(({ key, title, onPress, isOn }, i) => {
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
            <MenuRow
              key={key}
              {...row}
              end={
                <CustomSwitch switchSize="small" selected={isOn} onChangeValue={onPress} accessibilityLabel={title} />
              }
            />
          )
        })}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { padding: margin.sm },
  card: { borderRadius, paddingHorizontal: margin.sm },
})
