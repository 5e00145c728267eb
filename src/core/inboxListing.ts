import dayjs from 'dayjs'
import { contents } from '@/core/api/useContents'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import type { RouteParams } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { type Inbox, storedReadIds } from './push/readIds'

export const INBOX_PAGE_SIZE = 10

type SortKey = 'createdAt' | 'pushTime' | 'publishDate'

/** By instants, since the texts may differ in their offsets. Equal times keep their order; unreadable ones come last. */
export function newestFirst<Message extends Partial<Record<SortKey, string | number>>>(
  messages: Message[],
  key: SortKey,
) {
  const instant = (message: Message) => dayjs(message[key] ?? null).valueOf() || 0
  return [...messages].sort((a, b) => instant(b) - instant(a))
}

/**
 * Fetches the first page of an inbox under the loading overlay, and opens the listing with it:
 * `openListing('ANNOUNCEMENT', useAppNavigation())`. Whether the user is logged in is the caller's to check.
 */
export async function openListing(
  inbox: Inbox,
  navigation: { navigate(name: 'NOTI_LISTING', params: RouteParams['NOTI_LISTING']): void },
  promotionsBy: 'createdAt' | 'pushTime' = 'createdAt',
) {
  const { ask, holds } = beginChain()
  const firstPage = async () => {
    const page = { limit: INBOX_PAGE_SIZE, offset: 0 }
    if (inbox === 'PROMOTION') {
      const reply = await ask(contents.getPromotions, page)
      return reply && { promotionsData: newestFirst(reply.data, promotionsBy) }
    }
    const reply = await ask(contents.getAnnouncements, page)
    return reply && { announcementsData: newestFirst(reply.data, 'publishDate') }
  }
  await underOverlay(async () => {
    const page = await firstPage()
    if (!page) return
    const clientId = accountStageStore.getState().clientInfo?.id
    const readMessageIdData = (clientId && (await storedReadIds(inbox, clientId))) || []
    if (holds()) navigation.navigate('NOTI_LISTING', { messageType: inbox, ...page, readMessageIdData })
  })
}
