import { StyleSheet, View } from 'react-native'
import { colors, flex, margin } from '@/core/palette'
import { translator } from '@/i18n'
import { openAppSettings } from '@/platform/permissions'
import { Button, CustomText, useRouteName } from '@/ui'

/** Invites the user to allow notifications in the phone's settings. */
export function PermissionBanner({ componentName }: { componentName: string }) {
  const screenName = useRouteName()
  return (
    <View style={styles.banner}>
      <CustomText tone="white" size="xs" style={styles.text}>
        {translator.t('notificationCenter.notice')}
      </CustomText>
      <Button id={{ screenName, componentName, btnKey: 'open_setting' }} onPress={openAppSettings} style={styles.pill}>
        <CustomText bold tone="white" size="xs">
          {translator.t('notificationCenter.button')}
        </CustomText>
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: { ...flex.row, gap: 12, paddingHorizontal: margin.sm, paddingVertical: 10, backgroundColor: '#3F3F40' },
  text: { flex: 1 },
  pill: { paddingHorizontal: 14, paddingVertical: 6, borderRadius: 16, backgroundColor: colors.primaryColor },
})
