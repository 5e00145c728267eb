import { CommonActions, StackActions } from '@react-navigation/native'
import { contents } from '@/core/api/useContents'
import { MESSAGE_TYPE_ENUM } from '@/core/constants'
import { openListing } from '@/core/inboxListing'
import { overlayJob } from '@/core/overlay'
import type { Inbox } from '@/core/push/readIds'
import { rootNavigationRef, SCREENS } from '@/core/routes'
import { accountStageStore, authStore, systemContextStore } from '@/core/state'
import type { PushEvent } from '@/platform/push'

/** On from the press on a notice until what it opens is there. */
export const setNoticeLoading = overlayJob()
const endLoading = () => setNoticeLoading(false)
const go = (name: string, params?: object) => rootNavigationRef.dispatch(CommonActions.navigate(name, params))

/** Opens the listing of one inbox; a listing that is open already, of whichever inbox, comes back to the front for it. */
function showInbox(messageType: Inbox) {
  const isOpen = rootNavigationRef.getRootState()?.routes.some(({ name }) => name === SCREENS.NOTI_LISTING)
  // The open listing ends the overlay itself, once it has loaded.
  if (isOpen)
    rootNavigationRef.dispatch(
      StackActions.popTo(SCREENS.NOTI_LISTING, { messageType, forceReload: true }, { merge: true }),
    )
  else openListing(messageType, { navigate: go }, 'pushTime').finally(endLoading)
}

/** The contact of a chat notice stands before the first "_" of its id. */
function openConversation(id = '') {
  const contact = Number.parseInt(id, 10)
  if (Number.isNaN(contact)) go(SCREENS.MESSAGE_CENTER)
  else go(SCREENS.MESSAGE_DETAIL, { id: contact })
  endLoading()
}

const waiting = new Set<ReturnType<typeof setTimeout>>()
/** Lets go of the notices that still wait for a log-in. */
export function dropWaitingNotices() {
  for (const timer of waiting) clearTimeout(timer)
  waiting.clear()
}

/**
 * A notice that arrives refreshes the inbox; one that the user opens also leads to what it is about. Both wait until a
 * log-in has settled, and belong to the one that holds then. At the start they also wait for the first screen: before
 * it there is nowhere to go.
 */
export function handleJPushDeepLink(event: PushEvent) {
  const { isMemberSettingInit } = systemContextStore.getState()
  if (!isMemberSettingInit || !rootNavigationRef.isReady()) {
    const timer = setTimeout(() => {
      waiting.delete(timer)
      handleJPushDeepLink(event)
    }, 1000)
    waiting.add(timer)
    return
  }
  const clientId = String(accountStageStore.getState().clientInfo?.id ?? '')
  if (!clientId || !authStore.getState().accessToken) return
  const { notificationEventType, extras } = event
  // The user may be sending an order at this moment: nothing covers the app, and no other failure is told.
  if (notificationEventType === 'notificationArrived')
    contents.getNotiSummary({ memberID: clientId, hiddenAlert: true })
  if (notificationEventType !== 'notificationOpened') return
  setNoticeLoading(true)
  contents.getNotiSummary({
    memberID: clientId,
    failAction: endLoading,
    successAction: () => {
      switch (extras?.type) {
        case MESSAGE_TYPE_ENUM.PROMOTION:
        case MESSAGE_TYPE_ENUM.ANNOUNCEMENT:
          return showInbox(extras.type)
        case MESSAGE_TYPE_ENUM.MESSAGE_INVITE:
          go(SCREENS.MESSAGE_CENTER)
          return endLoading()
        case MESSAGE_TYPE_ENUM.MESSAGE_APPROVE:
        case MESSAGE_TYPE_ENUM.MESSAGE_SEND:
          return openConversation(extras.id)
        default:
          endLoading()
      }
    },
  })
}
