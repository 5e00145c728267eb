/*
 * Builds the rows of the profile menu from the selected account, the log-in and the phone's
 * sensor. Plain rows navigate at once, while leverage and closure share one `run` and load what
 * they need before they open a screen. The closure row has the longest path: client, then broker
 * check, then the closure checks, then one of several screens.
 */
import { loggedInClient, withFreshOverview } from '@/core/account'
import { underOverlay } from '@/core/overlay'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { accountStageStore, currentAccount, useAccountStage, useAuth } from '@/core/state'
import { toast } from '@/core/toast'
import { textsOf, translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { beginUpdate } from '../contactsOnFile'
import { useBiometrics } from '../useBiometrics'
import { useBiometryType } from '../useBiometryType'
import { checkClosure } from './checkClosure'

const t = textsOf('personalProfile')
const MAX_LIVE_ACCOUNTS = 5

/** A row with `isOn` is a switch. */
type Row = { key: string; title: string; onPress: () => unknown; isOn?: boolean }

/** The rows that the selected account and the phone allow, and what each does. */
export function useProfileMenu() {
  const { navigate } = useFlowNavigation()
  const { run } = useOneRun()
  const { isLiveAccount, isIB } = useAccountStage(currentAccount)
  const liveAccounts = useAccountStage(s => s.accountOverview?.liveAccounts)
  const isLoggedIn = useAuth(s => !!s.accessToken)
  const biometricsEnabled = useAuth(s => s.biometricsEnabled)
  const sensor = useBiometryType()
  const { enrollBiometric } = useBiometrics()

  const handleUpdatePw = () => beginUpdate(navigate, 'password')

  // The overview is fetched anew first, and the screen opens only when that succeeds.
  const handleLeverage = () => run(() => withFreshOverview(() => navigate(SCREENS.UPDATE_LEVERAGE)))

  const handleAccountDelete = () =>
    run(async chain => {
      await loggedInClient()
      // Read from the store after the wait, because the values from the last render may predate
      // the client just loaded.
      const stage = accountStageStore.getState()
      if (!chain.holds() || !currentAccount(stage).data?.accountCode) return
      // Brokers are sorted out before the checks, so no closure request is made for them.
      if (stage.accountOverview?.ibAccounts.length) {
        toast(translator.t('accountDelete.contactCs'))
        return navigate(SCREENS.CONTACT_US)
      }
      const accounts = stage.accountOverview?.liveAccounts ?? []
      // The overlay covers the screen while the checks run, which takes several requests.
      const found = await underOverlay(() => checkClosure(chain, accounts))
      if (!chain.holds()) return
      // With live accounts the closure screen opens and shows what was found, a pending review
      // included. Without any, the review alone decides between a toast and the question for a
      // reason.
      if (accounts.length) navigate(SCREENS.ACCOUNT_DELETE, found)
      else if (found.deleteAccountReviewing) toast(translator.t('accountDelete.reviewing'))
      else navigate(SCREENS.ACCOUNT_DELETE_REASON)
    })

  // Until the overview has arrived `liveAccounts` is undefined and both rows stay hidden. The
  // constant also tells TypeScript that the list exists where its length is read below.
  const tradesLive = isLiveAccount && !isIB && !!liveAccounts
  const rows: (Row | false)[] = [
    { key: 'updatePersonalInfo', title: t('updatePersonalInfo'), onPress: () => navigate(SCREENS.PERSONAL_INFO) },
    isLiveAccount && { key: 'updatePassword', title: t('updatePassword'), onPress: handleUpdatePw },
    tradesLive &&
      liveAccounts.length < MAX_LIVE_ACCOUNTS && {
        key: 'addSubAccount',
        title: t('addSubAc'),
        onPress: () => navigate(SCREENS.SWITCH_TRDE_ACCOUNT_STEP2),
      },
    tradesLive && { key: 'leverage', title: t('leverage'), onPress: handleLeverage },
    sensor.isAvailable &&
      isLoggedIn && {
        key: 'biometricsEnable',
        title: t(`biometrics.${sensor.type}`),
        isOn: biometricsEnabled,
        // The new state is the opposite of the stored flag; whatever the switch passes along is
        // ignored.
        onPress: () => enrollBiometric(!biometricsEnabled),
      },
    { key: 'accountDelete', title: t('accountDelete'), onPress: handleAccountDelete },
  ]
  // Conditions that don't hold leave false in the list, which is taken out here.
  return rows.filter(row => row !== false)
}
