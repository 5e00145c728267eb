import { useCallback, useEffect, useRef } from 'react'
import { selectAccount } from '@/core/account'
import { SYSTEM_STATUS_CODE } from '@/core/constants'
import { overlayJob } from '@/core/overlay'
import { useAppNavigation } from '@/core/routes'
import { accountStageStore, systemStore, tradeRelatedStore } from '@/core/state'
import { toast } from '@/core/toast'
import { isReady, MSGID, useReplies } from '@/gateway'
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
 * Selects an account and keeps the screen until the gateway has logged it in. When it gets no trade token, or its log-in
 * is refused, the account before comes back. With `refusesCopyTraders`, an account that has a role in copy trading isn't
 * selected.
 */
export function useAccountSwitch(refusesCopyTraders: boolean) {
  const { goBack, isFocused } = useAppNavigation()
  const { run } = useOneRun()
  const confirmed = useRef(selectedCode())
  const awaited = useRef<string>(undefined)
  /** The account before logs in again, or the first one: that closes no list in which the user is choosing another. */
  const isRestoring = useRef(!selectedCode())

  const restore = useCallback(() => {
    const before = confirmed.current
    if (!awaited.current || !before) return
    awaited.current = undefined
    isRestoring.current = connectedCode() !== before || !isReady()
    if (isRestoring.current) selectAccount(before)
    else {
      accountStageStore.getState().setSelectedAccountCode(before)
      tradeRelatedStore.getState().update('shouldReconnectSocket', false) // its connection is still in use
    }
    setLoading(false)
  }, [])

  useReplies(({ msgId, rtnCode }) => {
    // The old account's connection lives until the new one has its token, and may just be completing a log-in.
    if (awaited.current && awaited.current !== connectedCode()) return
    if (rtnCode) {
      if (msgId === MSGID.LOGIN_RESPONSE || msgId === MSGID.LOGIN_COMPLETE_RESPONSE) restore()
      return
    }
    if (msgId !== MSGID.LOGIN_COMPLETE_RESPONSE) return
    if (isRestoring.current) {
      isRestoring.current = false
      confirmed.current = selectedCode()
      return
    }
    if (awaited.current) setLoading(false)
    awaited.current = undefined
    confirmed.current = selectedCode()
    goBack()
  })

  useEffect(() => {
    const end = systemStore.subscribe(({ systemStatusCode, reset }) => {
      if (systemStatusCode !== SYSTEM_STATUS_CODE.GET_TRADE_TOKEN_ERROR || !confirmed.current) return
      reset()
      restore()
    })
    return () => {
      end()
      if (awaited.current) setLoading(false)
    }
  }, [restore])

  /** Whether the switch may go on; the overlay then stays. */
  async function passesCheck(accountCode: string, holds: () => boolean) {
    setLoading(true)
    const hasRole = await checkIsProviderOrFollower(accountCode).catch(() => undefined)
    const isWanted = holds() && isFocused()
    if (hasRole === false && isWanted) return true
    setLoading(false)
    if (hasRole && isWanted) warnOfRole()
    else if (isWanted) toast(translator.t('alert.unexpectedError'))
    return false
  }

  return (accountCode: string, isIB: boolean) =>
    run(async ({ holds }) => {
      if (accountCode === selectedCode()) return
      if (refusesCopyTraders && !(await passesCheck(accountCode, holds))) return
      isRestoring.current = false
      confirmed.current ??= selectedCode() // the accounts came after the list had opened
      // A broker's account has no connection to wait for.
      awaited.current = isIB ? undefined : accountCode
      setLoading(!isIB)
      if (isIB) goBack()
      selectAccount(accountCode)
    })
}
