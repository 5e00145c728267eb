/*
 * Lists the ways on from the profile tab and decides which of them the user sees. Each render
 * builds the items from the log-in and the accounts, drops the hidden ones and hands `open` to the
 * row's press. Logging out leads to no screen but to an alert, and its confirmation passes the
 * work to the auth store.
 */
import { StyleSheet } from 'react-native'
import { withFreshOverview } from '@/core/account'
import { overlayJob } from '@/core/overlay'
import { margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { authStore, systemContextStore, useAccountStage, useAuth } from '@/core/state'
import { type KeyIn, textsOf, translator } from '@/i18n'
import type { IconName } from '@/images'
import { Card, MenuRow, useOpenInbox, useTrackingIds } from '@/ui'

const t = textsOf('profile')

type Item = { key: string; title: KeyIn<'profile'>; icon: IconName; isShown: boolean; open: () => unknown }

/**
 * Runs from a press and not during a render, so it reads the stores through `getState` instead of
 * hooks.
 */
function askToLogOut() {
  const { setSystemAlert } = systemContextStore.getState()
  const setLoading = overlayJob()
  setSystemAlert({
    title: translator.t('confirmLogout.title'),
    description: translator.t('confirmLogout.description'),
    cancelBtnText: translator.t('common.cancel'),
    confirmBtnText: translator.t('confirmLogout.logout'),
    // The overlay goes up before the log-out is requested. Here only `navigationAction` takes it
    // down again, so that callback has to stay even though it navigates nowhere.
    onConfirmBtnClick: () => {
      setLoading(true)
      // In place of the return to the first tab: the user stays here, as a guest.
      authStore.getState().setNeedForceLogout({ value: true, navigationAction: () => setLoading(false) })
    },
  })
}

export function Menu() {
  const isLoggedIn = useAuth(s => !!s.accessToken)
  // A missing overview counts like an empty list: the bank row stays hidden until at least one
  // live account is known.
  const hasLiveAccount = useAccountStage(s => !!s.accountOverview?.liveAccounts.length)
  const { navigate } = useAppNavigation()
  const openInbox = useOpenInbox()
  const idOf = useTrackingIds('ProfilePage')
  const openPersonal = () => navigate(SCREENS.PERSONAL_PROFILE)
  // The navigation is handed over as a callback, so it is `withFreshOverview` that decides when
  // the list opens.
  const openFunding = () => withFreshOverview(() => navigate(SCREENS.BANK_INFO_LIST))
  const openContact = () => navigate(SCREENS.CONTACT_US)
  const openSettings = () => navigate(SCREENS.SYSTEM_SETTING)
  // The order here is the order on the screen. All rows share one tracking id and differ in `key`,
  // which is sent as `customField1`, so renaming a key changes what is tracked.
  const items: Item[] = [
    { key: 'messageCenter', title: 'messageCenter', icon: 'bell', isShown: isLoggedIn, open: openInbox },
    { key: 'personal', title: 'personal', icon: 'profile', isShown: isLoggedIn, open: openPersonal },
    { key: 'bankInfo', title: 'bankInfo', icon: 'card', isShown: hasLiveAccount, open: openFunding },
    { key: 'contactUs', title: 'contactUs', icon: 'service', isShown: true, open: openContact },
    { key: 'logout', title: 'logout', icon: 'logout', isShown: isLoggedIn, open: askToLogOut },
    { key: 'systemSetting', title: 'system', icon: 'settings', isShown: true, open: openSettings },
  ]
  return (
    <Card style={styles.menu}>
      {items
        .filter(({ isShown }) => isShown)
        .map(({ key, title, icon, open }) => (
          <MenuRow
            key={key}
            id={idOf('action')}
            customField={{ customField1: key }}
            title={t(title)}
            icon={icon}
            onPress={open}
          />
        ))}
    </Card>
  )
}

const styles = StyleSheet.create({ menu: { gap: 0, paddingVertical: margin.xxs } })
