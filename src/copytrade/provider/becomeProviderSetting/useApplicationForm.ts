/*
 * Holds the application's entries and, once they pass the checks, hands them to the confirmation
 * screen as route params. The entries stay strings throughout; the two number texts are tidied
 * when the form calls `tidy` and once more in `handleNext`.
 */
import { useEffect, useState } from 'react'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useAccountStage, useAppContent } from '@/core/state'
import { translator } from '@/i18n'
import type { PickedFile } from '@/platform/formFiles'
import { applicationMessages, type Entries, filtersOf, tidied } from '../form/rules'
import { useChecks } from '../form/useChecks'

/**
 * Returns a new object and leaves its argument alone, so it serves both as a state updater and on
 * the entries of the current render.
 */
const withTidyNumbers = (entries: Entries) => ({
  ...entries,
  fee: tidied(entries.fee),
  minBalance: tidied(entries.minBalance),
})

export function useApplicationForm() {
  const { navigate } = useAppNavigation()
  const checks = useChecks()
  const filterWords = useAppContent(s => s.filterWords)
  const selected = useAccountStage(s => s.selectedAccountCode) ?? ''
  // Takes the first value only: a later change of the selected account reaches neither this nor
  // the number in the nickname.
  const [tradingAccount] = useState(selected)
  const [providerImage, setProviderImage] = useState<PickedFile>()
  const [entries, setEntries] = useState<Entries>({
    nickname: `${translator.t('copyTrading.becomeProviderSetting.signalProvider')}#${selected}`,
    interval: '',
    fee: '',
    minBalance: '',
    summary: '',
  })
  // Without a selected account there is nothing to apply with, so the user is sent home, also when
  // the selection goes while the form is open.
  useEffect(() => {
    if (!selected) navigate(SCREENS.MAIN, { screen: SCREENS.HOME_BTM_TAB })
  }, [selected, navigate])

  function handleNext() {
    if (!checks.checkDataIsValid(applicationMessages(entries, tradingAccount, filterWords))) return
    // On a phone a button can be pressed before a field is left.
    const { nickname, interval, fee, minBalance, summary } = withTidyNumbers(entries)
    // An empty summary adds no `additional` key at all, so readers of `detail` have to expect it
    // to be missing.
    const detail = {
      performance: { interval, fee },
      filters: filtersOf(minBalance),
      ...(summary && { additional: { notes: summary } }),
    }
    navigate(SCREENS.BECOME_PROVIDER_SETTING_CONFIRM, { data: { providerName: nickname, providerImage, detail } })
  }

  return {
    checks,
    tradingAccount,
    providerImage,
    setProviderImage,
    entries,
    change: (change: Partial<Entries>) => setEntries(old => ({ ...old, ...change })),
    // The updater gets the newest entries, so a change queued just before isn't overwritten.
    tidy: () => setEntries(withTidyNumbers),
    handleNext,
  }
}
