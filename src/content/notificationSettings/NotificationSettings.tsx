/*
 * Shows whether the system lets notices through and, where the device has tags, a switch for
 * promotions and one for announcements. The permission decides between a banner and a row that
 * leads to the system settings, and also whether the switches can be used. useNoticeSwitches holds
 * their positions, starting from the setting in the route params, and does the saving.
 */
import { StyleSheet, View } from 'react-native'
import { flex, margin } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { textsOf } from '@/i18n'
import { openAppSettings } from '@/platform/permissions'
import { hasTags } from '@/platform/push'
import { ArrowRight, Button, CustomText, Page, SwitchRow, useAppTheme } from '@/ui'
import { PermissionBanner } from '../PermissionBanner'
import { useNoticePermission } from '../useNoticePermission'
import { useNoticeSwitches } from './useNoticeSwitches'

const t = textsOf('notificationSettings')
const componentName = 'NotificationSettings'

export function NotificationSettings({ route }: ScreenProps<'NOTI_SETTINGS'>) {
  const { isDark, appTheme } = useAppTheme()
  // The value is tested in two ways. False shows the banner; anything else shows the settings row.
  // The switches need a truthy value, so while it is undefined the row shows but they stay
  // disabled.
  const isAllowed = useNoticePermission()
  // Both switches share this state, and flip names the one to change. A press alone moves nothing:
  // isOn follows wants, which changes once the choice is saved.
  const { wants, flip } = useNoticeSwitches(route.params?.data)
  return (
    <Page title={t('title')} rightBtnImage={null} withDividingLine isContent isScrolling>
      {isAllowed === false ? (
        <PermissionBanner componentName={componentName} />
      ) : (
        <View style={[styles.row, appTheme.cardBgColor]}>
          <CustomText tone="core" size="sm" style={styles.label}>
            {t('newOsNoti')}
          </CustomText>
          <Button
            id={{ screenName: route.name, componentName, btnKey: 'open_setting' }}
            onPress={openAppSettings}
            style={styles.state}
          >
            <CustomText tone="light" size="sm">
              {t('permissionGrand')}
            </CustomText>
            <ArrowRight isDark={isDark} />
          </Button>
        </View>
      )}
      {hasTags && (
        <>
          <CustomText tone="light" size="xs" style={styles.caption}>
            {t('grayTitle')}
          </CustomText>
          <SettingWithSwitch
            content={t('promotion')}
            disabled={!isAllowed}
            noticeSelected={wants.promotions}
            noticeValueSelected={() => flip('promotions')}
          />
          <View style={[styles.separator, appTheme.separator]} />
          <SettingWithSwitch
            content={t('announcement')}
            disabled={!isAllowed}
            noticeSelected={wants.announcements}
            noticeValueSelected={() => flip('announcements')}
          />
        </>
      )}
    </Page>
  )
}

/**
 * The value is owned by the caller; noticeValueSelected takes no new value and only reports that
 * the switch was pressed.
 */
type RowProps = { content: string; disabled: boolean; noticeSelected: boolean; noticeValueSelected: () => unknown }

/**
 * Gives both switches the same card look as the permission row, so the block reads as one list.
 */
function SettingWithSwitch({ content, disabled, noticeSelected, noticeValueSelected }: RowProps) {
  const { appTheme } = useAppTheme()
  return (
    <SwitchRow
      title={content}
      bold={false}
      isOn={noticeSelected}
      disabled={disabled}
      onChange={noticeValueSelected}
      style={[styles.row, appTheme.cardBgColor]}
    />
  )
}

/**
 * The label takes all the free width and so pushes the state to the right edge. Stretching the
 * state makes it as tall as the row, at least 54, which gives a larger area to press.
 */
const styles = StyleSheet.create({
  row: { ...flex.row, gap: 12, minHeight: 54, paddingHorizontal: margin.sm },
  label: { flex: 1 },
  state: { ...flex.row, gap: 6, alignSelf: 'stretch' },
  caption: { paddingHorizontal: margin.sm, paddingTop: 20, paddingBottom: margin.xs },
  separator: { height: StyleSheet.hairlineWidth },
})
