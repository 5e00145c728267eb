/*
 * Tells the applicant that the application is complete, records that for tracking, and leads back
 * to the home tab that suits the current account.
 */
import { useEffect } from 'react'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { accountStageStore, currentAccount, useAccountStage } from '@/core/state'
import { trackingClass } from '@/core/tracking'
import { textsOf } from '@/i18n'
import { SuccessScreen } from '@/ui'

const t = textsOf('surveyForm')
/**
 * Reads the store at the moment of the call, so the tab is chosen by the account as it is when the
 * applicant leaves.
 */
const account = () => currentAccount(accountStageStore.getState())

export function OpeningAccountSuccess() {
  const { popTo } = useAppNavigation()
  const user = useAccountStage(s => s.authenticatedUser)
  useEffect(() => {
    const { data } = account()
    // Nothing is recorded before both are there; the effect runs again when the stored user
    // changes.
    if (!user?.id || !data) return
    const screenName = 'page_register_live_complete'
    trackingClass.addTrackData({ screenName, sessionId: String(user.id), customField1: data.accountCode })
  }, [user])
  return (
    <SuccessScreen
      exit="close"
      heading={t('openAcSuccess')}
      description={t('openAcSuccessDesc')}
      button={{ title: t('backToHome'), btnKey: 'back_to_home' }}
      onLeave={() => popTo(SCREENS.MAIN, { screen: account().isIB ? SCREENS.IB_HOME_BTM_TAB : SCREENS.HOME_BTM_TAB })}
      componentName="OpeningAccountSuccess"
    />
  )
}
