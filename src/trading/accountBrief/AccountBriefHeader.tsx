import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { currentAccount, useAccountStage } from '@/core/state'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { AccountTypeLabel, Button, CustomText, useAppTheme, useRouteName } from '@/ui'

/** Which trading account it is, and the way to another one. */
export function AccountBriefHeader({ containerStyle }: { containerStyle?: StyleProp<ViewStyle> }) {
  const { isDark, appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  const screenName = useRouteName()
  const code = useAccountStage(s => s.selectedAccountCode)
  const account = useAccountStage(currentAccount)
  return (
    <View style={[styles.row, containerStyle]}>
      <View style={styles.account}>
        <CustomText bold isMontserrat tone="core" size="md">
          {code ?? ''}
        </CustomText>
        <AccountTypeLabel currentAccount={account} />
      </View>
      <Button
        id={{ screenName, componentName: 'AccountBriefHeader', btnKey: 'switch_account' }}
        onPress={() => navigate(SCREENS.SWITCH_TRDE_ACCOUNT_STEP1, { switchMode: 'CLIENT' })}
        style={[styles.button, appTheme.borderSeparator]}
      >
        <Icon name="exchange" size={16} isDark={isDark} />
        <CustomText tone="core" size="xs">
          {translator.t('accountBrief.switch')}
        </CustomText>
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  account: { flex: 1, gap: 4 },
  button: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 8, paddingLeft: 8 },
})
