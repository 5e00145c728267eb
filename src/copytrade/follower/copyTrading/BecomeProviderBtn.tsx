import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native'
import { withFreshOverview } from '@/core/account'
import { colors } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { BecomeProviderBanner } from '@/images/BecomeProviderBanner'
import { Button, CustomText, useRouteName, warn } from '@/ui'
import { CopyTradeRole } from '../../codes'

const t = textsOf('copyTrading.index')

/** Invites to become a signal provider. A log-in has one role, so a follower is led to its other accounts. */
export function BecomeProviderBtn({ currentRole }: { currentRole: CopyTradeRole }) {
  const screenName = useRouteName()
  const { navigate } = useAppNavigation()
  const { width } = useWindowDimensions()
  const switchAccount = () => {
    Keyboard.dismiss()
    return withFreshOverview(() =>
      navigate(SCREENS.SWITCH_TRDE_ACCOUNT_STEP1, { checkProviderOrFollower: true, switchMode: 'CLIENT' }),
    )
  }
  const press = () => {
    if (currentRole !== CopyTradeRole.FOLLOWER) return navigate(SCREENS.BECOME_PROVIDER)
    warn({
      title: translator.t('copyTrading.becomeProvider.remind'),
      description: translator.t('copyTrading.becomeProvider.warning'),
      confirmBtnText: translator.t('common.confirm2'),
      onConfirm: switchAccount,
    })
  }
  return (
    <Button
      id={{ screenName, componentName: 'BecomeProviderBtn', btnKey: 'become_provider' }}
      onPress={press}
      style={[styles.banner, { minHeight: ((width - 30) * 79) / 345 }]}
    >
      <BecomeProviderBanner />
      <View style={styles.texts}>
        <CustomText bold tone="white" size="md">
          {t('becomeProvider')}
        </CustomText>
        <CustomText tone="white" size="xs" style={styles.hint}>
          {t('becomeProviderHint')}
        </CustomText>
      </View>
      <View style={styles.join}>
        <CustomText bold tone="white" size="xs" style={styles.centred}>
          {t('joinNow')}
        </CustomText>
      </View>
    </Button>
  )
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', borderRadius: 8, overflow: 'hidden' },
  texts: { flex: 1, gap: 2, paddingLeft: 16, paddingRight: 8, paddingVertical: 10 },
  hint: { opacity: 0.8 },
  join: {
    maxWidth: '36%',
    marginRight: 14,
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderRadius: 14,
    backgroundColor: colors.primaryColor,
  },
  centred: { textAlign: 'center' },
})
