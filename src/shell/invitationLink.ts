/*
 * Turns an invitation link into a screen. The hook collects links from the platform's events and
 * from the launch, keeps the newest in state until the app may navigate, then gives it to
 * `handle`. That stores the token where the stage allows it, waits for the version check and,
 * unless an update is forced, lets `follow` read the stores and choose between a screen, a refusal
 * and doing nothing.
 */
import { useEffect, useState } from 'react'
import { Linking, Platform } from 'react-native'
import { registerTokenApi } from '@/core/api/useRegisterToken'
import { isUnderReview, mayApply } from '@/core/applications'
import { canConsoleLog } from '@/core/http/request'
import { reset, rootNavigationRef, SCREENS } from '@/core/routes'
import { accountStageStore, authStore, keepInviteCode, useAccountStage, useAuth } from '@/core/state'
import { toast } from '@/core/toast'
import { maskAddress } from '@/core/util/mask'
import { type TextKey, translator } from '@/i18n'
import { checkAppVersion, showForceUpdateAlert, showRecommendUpdateAlert } from './appVersion'

/**
 * Null both for a link that cannot be parsed and for one without `token`; `follow` treats the two
 * alike and also drops an empty token.
 */
function tokenOf(link: string) {
  try {
    return new URL(link).searchParams.get('token')
  } catch {
    return null // no address at all
  }
}

function refuse(key: TextKey) {
  toast(translator.t(key))
  reset(SCREENS.MAIN)
}

function mayBeInvited() {
  const { accountOverview, accountStage } = accountStageStore.getState()
  return !accountOverview?.liveAccounts?.length && mayApply(accountStage.statusId)
}

function follow(token: string | null) {
  if (!token) return
  // Read anew, since the accounts may have changed while `handle` awaited the version.
  const { accountOverview, accountStage } = accountStageStore.getState()
  const isLoggedIn = !!authStore.getState().accessToken
  if (accountOverview?.liveAccounts?.length) return refuse('alert.loginLiveAcAlready')
  if (isUnderReview(accountStage.statusId)) return refuse('register.liveAcReviewing')
  if (!mayApply(accountStage.statusId)) return
  registerTokenApi.initCommissionData({ isInitCompanyId: !isLoggedIn })
  if (isLoggedIn) rootNavigationRef.navigate(SCREENS.REGISTER_MANUAL_VERIFY, undefined, { pop: true })
  else rootNavigationRef.navigate(SCREENS.AUTH, { screen: SCREENS.REGISTER_MOBILE_OR_EMAIL })
}

async function handle(link: string) {
  if (canConsoleLog) console.log('Trigger AssociateLink, url =', maskAddress(link))
  const token = tokenOf(link)
  if (token && mayBeInvited()) keepInviteCode(token) // at once: an applicant who is asked for it may press "Skip" next
  const reply = await checkAppVersion()
  // A forced update ends the way here: the token may be stored, but no screen opens.
  if (reply?.force) showForceUpdateAlert(reply)
  else if (reply?.recommend) showRecommendUpdateAlert(reply, () => follow(token))
  else follow(token)
}

const LAUNCH_LINK_DELAY_MS = 1000
/**
 * Outside the hook, so that a second mount doesn't take the launch link again. It turns true when
 * the timer fires, so a timer cleared before that uses nothing up.
 */
let isLaunchLinkTaken = false

/**
 * Links with an invitation's token lead to the registration, or to the account application. A link that comes before
 * `isOpen`, or before a client's accounts are known, waits; a newer one takes its place. Phones only: a browser's address
 * never says anything to the app.
 */
export function useAssociateLinkListener(isOpen: boolean) {
  const [pending, setPending] = useState('')
  const isLoggedIn = useAuth(s => !!s.accessToken)
  const hasAccounts = useAccountStage(s => !!s.accountOverview)
  const mayFollow = isOpen && (!isLoggedIn || hasAccounts)
  useEffect(() => {
    if (Platform.OS === 'web') return
    const events = Linking.addEventListener('url', ({ url }) => setPending(url))
    let timer: ReturnType<typeof setTimeout> | undefined
    if (!isLaunchLinkTaken)
      Linking.getInitialURL().then(
        url => {
          if (!url) return
          timer = setTimeout(() => {
            isLaunchLinkTaken = true
            setPending(url)
          }, LAUNCH_LINK_DELAY_MS)
        },
        () => {},
      )
    return () => {
      events.remove()
      clearTimeout(timer)
    }
  }, [])
  useEffect(() => {
    if (!mayFollow || !pending) return
    // Emptied first: the next run of the effect stops at once, and the same link pressed later
    // counts as a change again.
    setPending('')
    handle(pending)
  }, [mayFollow, pending])
}
