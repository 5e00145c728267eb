import { AppState, type AppStateStatus } from 'react-native'
import { accountStageStore, authStore, currentAccount, domainStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, getJson, storeData } from '@/core/storage'
import { isText } from '@/core/util/is'
import { onNetworkChange } from '@/platform/network'
import { initCurrentSelectedIbAccount } from './ibHome'
import { gate } from './load'
import { logOut } from './logOut'
import { fetchPortalToken } from './portalToken'
import { runAgain, setInFront, stopWaiting } from './repeat'
import { hasLockedLogin, startAccount } from './start'

const MINUTE = 60_000

/** Takes up the log-in and keeps the account in step with app, network and selection; gives what ends all this. */
export function watchAccount(openGate: () => void) {
  gate.open = openGate
  const ends = [
    watchLogout(),
    watchSelection(),
    watchForeground(),
    onNetworkChange(({ isConnected }) => {
      if (isConnected) runAgain()
    }),
  ]
  startAccount()
  return () => {
    for (const end of ends) end()
    stopWaiting()
    gate.open = () => {}
  }
}

function watchLogout() {
  const isAsked = () => authStore.getState().needForceLogout.value
  if (isAsked()) logOut()
  const ends = [
    authStore.subscribe((now, before) => {
      if (now.needForceLogout.value && !before.needForceLogout.value) logOut()
    }),
    domainStore.subscribe((now, before) => {
      if (now.domain !== before.domain && isAsked()) logOut()
    }),
  ]
  return () => {
    for (const end of ends) end()
  }
}

function watchSelection() {
  let account = currentAccount(accountStageStore.getState())
  let focus = accountStageStore.getState().accountFocus
  return accountStageStore.subscribe(now => {
    const before = account
    account = currentAccount(now)
    if (account === before && focus === now.accountFocus) return
    focus = now.accountFocus
    const code = account.data?.accountCode
    if (code) storeData(ASYNC_STORAGE_KEY.SELECTED_TRADE_ACCOUNT, code)
    if (!code || (code === before.data?.accountCode && account.isIB === before.isIB)) return
    if (account.isIB) initCurrentSelectedIbAccount()
    else fetchPortalToken()
  })
}

function watchForeground() {
  let wasActive = AppState.currentState === 'active'
  setInFront(AppState.currentState !== 'background')
  let inactiveSince: string | Date = new Date()
  let hasLeft = false
  getJson(ASYNC_STORAGE_KEY.INACTIVE_TIME, isText).then(stored => {
    if (stored && !hasLeft) inactiveSince = stored
  })
  const handle = (state: AppStateStatus) => {
    setInFront(state === 'active')
    if (state !== 'active') {
      if (!wasActive) return
      hasLeft = true
      inactiveSince = new Date()
      storeData(ASYNC_STORAGE_KEY.INACTIVE_TIME, JSON.stringify(inactiveSince))
      return
    }
    const minutesAway = Math.trunc((Date.now() - new Date(inactiveSince).getTime()) / MINUTE)
    const isLongAway = wasActive && minutesAway > 1
    wasActive = true
    if (isLongAway || hasLockedLogin()) comeBack()
    else runAgain()
  }
  const subscription = AppState.addEventListener('change', handle)
  return () => subscription.remove()
}

async function comeBack() {
  const reload = startAccount()
  const isWorthAnother = await fetchPortalToken()
  await reload
  if (isWorthAnother()) fetchPortalToken()
}
