/*
 * Finds, on a press, the first thing that stands between the user and his money and leads him
 * there. The checks go from log-in to account to bank or wallet, and only then is the address of
 * the web page built. The buttons share one runner and one pop-up, and each press reads the stores
 * anew rather than using what was rendered.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { loadedOverview } from '@/core/account'
import { mayApply } from '@/core/applications'
import { margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { accountStageStore, authStore, currentAccount, useAccountStage } from '@/core/state'
import { textsOf } from '@/i18n'
import { Button, Card, CustomText, type Run, useHasLargeFonts, useOneRun, useTrackingIds } from '@/ui'
import { IconDisc } from '../pictures'
import { warnOfReview } from '../warnOfReview'
import { BindWalletPopUp } from './BindWalletPopUp'
import { buildMarginUrl, MarginAction } from './marginUrl'

const t = textsOf('profile')

/**
 * Each key serves as action, text key and tracking field at once. `as const` keeps the icon names
 * literal, as `IconDisc` requires.
 */
const buttons = [
  { key: MarginAction.MARGIN_IN, icon: 'deposit' },
  { key: MarginAction.EXCHANGE, icon: 'exchange' },
  { key: MarginAction.MARGIN_OUT, icon: 'withdraw' },
] as const

/** Deposit, transfer and withdrawal. Each leads to what the user still lacks, or to the client centre. */
export function MoneyButtons() {
  const { isIB } = useAccountStage(currentAccount)
  const { navigate } = useAppNavigation()
  const { run } = useOneRun()
  const isLarge = useHasLargeFonts()
  const idOf = useTrackingIds('ProfilePage')
  const [showPopup, setShowPopup] = useState(false)

  async function openMoney(action: MarginAction, { holds }: Run) {
    const { accessToken } = authStore.getState()
    if (!accessToken) return navigate(SCREENS.AUTH, { screen: SCREENS.REGISTER_MOBILE_OR_EMAIL })
    const overview = await loadedOverview()
    // Read after the wait, so that the status and the selected account are those that go with the
    // overview just loaded.
    const state = accountStageStore.getState()
    // The user may have moved on during the wait; `holds` is therefore asked before anything
    // opens, and again after the address is built.
    if (!overview || !holds()) return
    // A broker passes without a live account. Anyone else without one is sent to apply, or told of
    // the review if his status forbids applying.
    if (!currentAccount(state).isIB && !overview.liveAccounts.length)
      return mayApply(state.accountStage.statusId) ? navigate(SCREENS.REGISTER_MANUAL_VERIFY) : warnOfReview()
    // A length of 0 falls through to the next list: no bank and one wallet gives 1, which is
    // enough.
    const hasFundingAccount = overview.banks?.length || overview.cryptoWallets?.length
    // A transfer is the one action that goes on without a bank account or wallet.
    if (!hasFundingAccount && action !== MarginAction.EXCHANGE) return setShowPopup(true)
    const url = await buildMarginUrl(action)
    if (url && holds()) navigate(SCREENS.WEBVIEW_PAGE, { url, title: t(action) })
  }

  // A broker gets two buttons, since the deposit is filtered out; others get three.
  return (
    <Card style={isLarge ? styles.column : styles.row}>
      {buttons
        .filter(({ key }) => !isIB || key !== MarginAction.MARGIN_IN)
        .map(({ key, icon }) => (
          <Button
            key={key}
            id={idOf('margin')}
            customField={{ customField1: key }}
            onPress={() => run(each => openMoney(key, each))}
            style={isLarge ? styles.line : styles.button}
          >
            <IconDisc icon={icon} size={44} />
            <CustomText bold tone="core" size="sm" style={!isLarge && styles.label}>
              {t(key)}
            </CustomText>
          </Button>
        ))}
      <BindWalletPopUp showPopup={showPopup} setShowPopup={setShowPopup} />
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 0, paddingHorizontal: margin.xxs },
  column: { gap: margin.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: margin.xs },
  button: { flex: 1, alignItems: 'center', gap: margin.xs },
  label: { textAlign: 'center' },
})
