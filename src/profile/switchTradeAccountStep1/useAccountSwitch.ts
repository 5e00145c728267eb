import { useEffect, useRef } from 'react'
import { selectAccount } from '@/core/account'
import { SYSTEM_STATUS_CODE } from '@/core/constants'
import { overlayJob } from '@/core/overlay'
import { useAppNavigation } from '@/core/routes'
import { accountStageStore, systemStore, tradeRelatedStore } from '@/core/state'
import { MSGID, useReplies } from '@/gateway'
import { translator } from '@/i18n'
import { useOneRun, warn } from '@/ui'
import { checkIsProviderOrFollower } from './providerOrFollower'

const selectedCode = () => accountStageStore.getState().selectedAccountCode
/** The account whose trade token the gateway's connection was made with. */
const connectedCode = () => tradeRelatedStore.getState().tokenAccount
const setLoading = overlayJob()

const warnOfRole = () =>
  warn({
    title: translator.t('copyTrading.becomeFollower.remind'),
    description: translator.t('copyTrading.becomeFollower.isProviderOrFollowerAlert'),
    confirmBtnText: translator.t('common.confirm2'),
  })

/**
 * Selects an account and keeps the screen until the gateway has logged it in. When it gets no trade token, the account
 * before comes back. With `refusesCopyTraders`, an account that has a role in copy trading isn't selected.
 */
export function useAccountSwitch(refusesCopyTraders: boolean) {
  const { goBack, isFocused } = useAppNavigation()
  const { run } = useOneRun()
  const confirmed = useRef(selectedCode())
  const awaited = useRef<string>(undefined)

  useReplies(({ msgId, rtnCode }) => {
    if (msgId !== MSGID.LOGIN_COMPLETE_RESPONSE || rtnCode) return
    // The old account's connection lives until the new one has its token, and may just be completing a log-in.
    if (awaited.current && awaited.current !== connectedCode()) return
    if (awaited.current) setLoading(false)
    awaited.current = undefined
    confirmed.current = selectedCode()
    goBack()
  })

  useEffect(() => {
    const end = systemStore.subscribe(({ systemStatusCode, reset }) => {
      const before = confirmed.current
      if (systemStatusCode !== SYSTEM_STATUS_CODE.GET_TRADE_TOKEN_ERROR || !before) return
      reset()
      if (!awaited.current) return
      awaited.current = undefined
      // Mostly the old connection is still there. If it has been given up, the stores must be filled anew.
      if (connectedCode() === before) accountStageStore.getState().setSelectedAccountCode(before)
      else selectAccount(before)
      setLoading(false)
    })
    return () => {
      end()
      if (awaited.current) setLoading(false)
    }
  }, [])

  /** Whether the switch may go on; the overlay then stays. */
  async function passesCheck(accountCode: string, holds: () => boolean) {
    setLoading(true)
    const hasRole = await checkIsProviderOrFollower(accountCode).catch(() => undefined)
    const isWanted = holds() && isFocused()
    if (hasRole === false && isWanted) return true
    setLoading(false)
    if (hasRole && isWanted) warnOfRole()
    return false
  }

  return (accountCode: string, isIB: boolean) =>
    run(async ({ holds }) => {
      if (accountCode === selectedCode()) return
      if (refusesCopyTraders && !(await passesCheck(accountCode, holds))) return
      // A broker's account has no connection to wait for.
      awaited.current = isIB ? undefined : accountCode
      setLoading(!isIB)
      if (isIB) goBack()
      selectAccount(accountCode)
    })
}
