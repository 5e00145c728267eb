/*
 * Ties the session and the selected account to events outside them: store changes, the app's
 * return to the front, a regained network and other browser windows. `watchAccount` sets up the
 * watchers, then starts the account, and its clean-up undoes both. The watchers share no state
 * with each other; the selection and foreground ones each keep the last thing they saw in a
 * closure and act on the difference.
 */
import { AppState, type AppStateStatus } from 'react-native'
import { isCompanyAssumed, registerTokenApi } from '@/core/api/useRegisterToken'
import { renewPortalTokenBy } from '@/core/http/portalRequest'
import { renewSessionBy } from '@/core/http/session'
import { accountStageStore, authStore, currentAccount } from '@/core/state'
import { ASYNC_STORAGE_KEY, getJson, storeData } from '@/core/storage'
import { isText } from '@/core/util/is'
import { onReturn } from '@/core/util/onReturn'
import { ibTreeRetries, initCurrentSelectedIbAccount, retryIbTree } from './ibHome'
import { accountRetries } from './load'
import { logOut } from './logOut'
import { fetchPortalToken, retryPortalToken } from './portalToken'
import { endBackgroundReads } from './refresh'
import { watchLoss } from './selection'
import { followOtherWindows, hasLockedLogin, renewAccessToken, startAccount } from './start'
import { gate } from './steps'

const MINUTE = 60_000

/** Resumes the session and refreshes the account when app, network or selection change; returns the clean-up. */
export function watchAccount(open: () => void, complete = () => {}) {
  Object.assign(gate, { open, complete })
  const ends = [
    watchLogout(),
    watchSelection(),
    watchLoss(),
    watchForeground(),
    followOtherWindows(),
    onReturn(askForTerms),
    onReturn(() => retryIbTree(true)),
    renewSessionBy(renewAccessToken),
    renewPortalTokenBy(() => fetchPortalToken({ isRenewal: true })),
  ]
  // Comes after the subscriptions: an account selected before `watchSelection` takes its first
  // look would count as unchanged, and nothing would be fetched for it.
  startAccount()
  return () => {
    for (const end of ends) end()
    accountRetries.end()
    ibTreeRetries.end()
    endBackgroundReads()
    Object.assign(gate, { open: () => {}, complete: () => {} })
  }
}

/** Sign-up needs the terms, so they are retried after a start without a network. */
function askForTerms() {
  // `initCommissionData` is asked for the company only without an access token; with one,
  // `readUser` sets the company from the user's record.
  if (accountStageStore.getState().aeCode && !isCompanyAssumed()) return
  registerTokenApi.initCommissionData({ isInitCompanyId: !authStore.getState().accessToken })
}

function watchLogout() {
  // The subscription sees only the change from false to true, so a request that is already pending
  // is handled here.
  if (authStore.getState().needForceLogout.value) logOut()
  return authStore.subscribe((now, before) => {
    // Deferred until the response that asks for the log-out is handled: its callbacks still belong to this session.
    if (now.needForceLogout.value && !before.needForceLogout.value) Promise.resolve().then(logOut)
  })
}

function watchSelection() {
  const look = () => {
    const { accountFocus: focus, authenticatedUser, ...state } = accountStageStore.getState()
    const account = currentAccount(state)
    const code = account.data?.accountCode
    // A broker's tree is asked for by company, which comes with the user.
    const broker = account.isIB && authenticatedUser ? code : undefined
    // At most one of `broker` and `trader` is set. When the selection is there before the user,
    // `broker` goes from undefined to the code once the user arrives, and that change asks for the
    // tree.
    return { focus, account, code, broker, trader: account.isIB ? undefined : code }
  }
  let last = look()
  return accountStageStore.subscribe(() => {
    const before = last
    // Renewed before the effects below, so that a store change they cause is compared with this
    // state and doesn't start them again.
    last = look()
    const { focus, account, code, broker, trader } = last
    if (code && (account !== before.account || focus !== before.focus)) {
      storeData(ASYNC_STORAGE_KEY.SELECTED_TRADE_ACCOUNT, code) // outlives a log-out
      storeData(ASYNC_STORAGE_KEY.ACCOUNT_OF_LOGIN, code)
    }
    if (broker && broker !== before.broker) initCurrentSelectedIbAccount()
    if (trader && trader !== before.trader) fetchPortalToken()
  })
}

function watchForeground() {
  let wasActive = AppState.currentState === 'active'
  let inactiveSince: string | Date = new Date()
  // The stored time arrives late. If the app has been left meanwhile, the newer time in memory
  // must win.
  let hasLeft = false
  getJson(ASYNC_STORAGE_KEY.INACTIVE_TIME, isText).then(stored => {
    if (stored && !hasLeft) inactiveSince = stored
  })
  const handle = (state: AppStateStatus) => {
    if (state !== 'active') {
      // `wasActive` stays true from the first 'active' on. An app that began in the background
      // thus keeps the stored time until it has been in front once.
      if (!wasActive) return
      hasLeft = true
      inactiveSince = new Date()
      storeData(ASYNC_STORAGE_KEY.INACTIVE_TIME, JSON.stringify(inactiveSince))
      return
    }
    // Whole minutes, rounded down: after 1 min 59 s this is 1 and nothing happens, after 2 min it
    // is 2 and the session is resumed. A locked log-in is tried at each return, however short the
    // absence.
    const minutesAway = Math.trunc((Date.now() - new Date(inactiveSince).getTime()) / MINUTE)
    const isLongAway = wasActive && minutesAway > 1
    wasActive = true
    if (isLongAway || hasLockedLogin()) comeBack() // in place of a pending retry, which hears of the return later
  }
  const subscription = AppState.addEventListener('change', handle)
  return () => subscription.remove()
}

/**
 * The portal token is requested with the access token of the moment, which may have expired while
 * the app was away. Once the start is through, a fetch that failed gets a second try; after a
 * success `retryPortalToken` does nothing.
 */
async function comeBack() {
  await Promise.all([startAccount(), fetchPortalToken()])
  await retryPortalToken()
}
