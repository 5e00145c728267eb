/*
 * Holds the logic of a listing: which inbox it shows, its pages, what is read and what a press
 * does. Rows begin with those in the route params; the pager then fetches further pages and merges
 * them in. A push arrives as the forceReload param and restarts both the pages and the read ids.
 * Opening or marking messages goes through useReadIds, which stores the ids and updates the badge.
 */
import { useEffect, useRef, useState } from 'react'
import type { FlatList } from 'react-native'
import type { Announcement, Promotion } from '@/core/api/contentRecords'
import { contents } from '@/core/api/useContents'
import { INBOX_PAGE_SIZE, newestFirst } from '@/core/inboxListing'
import { type RouteParams, SCREENS, useAppNavigation } from '@/core/routes'
import { setNoticeLoading } from '@/core/start/deepLink'
import { useApp } from '@/core/state'
import { useListEnd, usePager, useRunUnderOverlay } from '@/ui'
import { noticeLanguageOf } from '../noticeLanguage'
import { useReadIds } from './useReadIds'

/** A listing holds one kind or the other. */
export type InboxMessage = Promotion & Announcement

/**
 * The body goes in as it is, because it is markup already. The viewport makes the page as wide as
 * the device instead of a shrunken desktop layout.
 */
const documentOf = (body: string) =>
  `<html><head><meta name="viewport" content="width=device-width, initial-scale=1.0, maximum-scale=1.0"></head><body>${body}</body></html>`

/** A message that comes again stays as it was first loaded. */
function onceEach(messages: InboxMessage[]) {
  // Set.add returns the set, which is truthy, so the first message with an id passes and later
  // ones fail the has check. Ids 30, 29, 29 keep the first two.
  const seen = new Set<number>()
  return messages.filter(({ id }) => !seen.has(id) && seen.add(id))
}

export function useListing(params: RouteParams['NOTI_LISTING']) {
  const navigation = useAppNavigation()
  const language = useApp(s => noticeLanguageOf(s.locale))
  // Fixed at mount, as are the first rows. A listing for another inbox therefore needs a new
  // mount.
  const [inbox] = useState(params.messageType)
  const isPromotion = inbox === 'PROMOTION'
  const { readIds, reload, markRead } = useReadIds(inbox, params.readMessageIdData)
  const list = useRef<FlatList<InboxMessage>>(null)

  const pager = usePager<InboxMessage>({
    first: { rows: (isPromotion ? params.promotionsData : params.announcementsData) ?? [], hasMore: true },
    // Pages count from 1, so with ten to a page, page 3 has offset 20. A full page is taken to
    // mean that more follow; if the last one happens to be full, one further request returns no
    // rows and ends it. The loading flag is cleared before the reply is checked, so a failed
    // request clears it too.
    async fetchPage({ page, ask }) {
      const fields = { limit: INBOX_PAGE_SIZE, offset: (page - 1) * INBOX_PAGE_SIZE }
      const reply = await (isPromotion ? ask(contents.getPromotions, fields) : ask(contents.getAnnouncements, fields))
      setNoticeLoading(false) // an opened notice leaves it on
      return reply && { rows: reply.data, hasMore: reply.data.length >= INBOX_PAGE_SIZE }
    },
    // Held rows go first because onceEach keeps the first of each id. Sorting comes afterwards, so
    // a message that is new on a later page can still rise to the top.
    merge: (held, added) => newestFirst(onceEach([...held, ...added]), isPromotion ? 'pushTime' : 'publishDate'),
  })
  // After a short first page only a scroll asks for more, not a window that has room left.
  const listProps = useListEnd([{ ...pager, hasMore: pager.hasMore && pager.rows.length >= INBOX_PAGE_SIZE }])

  const { forceReload } = params
  const { load } = pager
  // Setting the param back to false makes the next push a change again; left true, a second push
  // would not run this effect. The run caused by the reset returns at once.
  useEffect(() => {
    if (!forceReload) return
    navigation.setParams({ forceReload: false })
    const toTop = () => list.current?.scrollToOffset({ offset: 0, animated: false })
    toTop()
    load().then(isShown => isShown && toTop()) // a browser may have given a covered list its old place back meanwhile
    reload()
  }, [forceReload, navigation, load, reload])

  // A promotion without a link in the current language opens nothing but still counts as read.
  const openPromotion = (message: InboxMessage) => {
    const url = message[`linkUrl${language}`]
    if (url) navigation.navigate(SCREENS.WEBVIEW_PAGE, { url, title: message[`title${language}`] ?? '' })
    return markRead([message.id])
  }
  const runUnderOverlay = useRunUnderOverlay()
  // The request and the marking run side by side, so an announcement that fails to load is read
  // all the same. After the wait, isLeft keeps a late answer from opening a page over wherever the
  // client has gone.
  const openAnnouncement = ({ id }: InboxMessage) =>
    runUnderOverlay(async ({ ask, isLeft }) => {
      const [reply] = await Promise.all([ask(contents.getAnnouncementById, { id }), markRead([id])])
      if (!reply || isLeft()) return
      const { title = '', content = '' } = reply.data
      navigation.navigate(SCREENS.WEBVIEW_PAGE, { url: '', title, content: documentOf(content) })
    })

  return {
    isPromotion,
    language,
    messages: pager.rows,
    loading: pager.loading,
    failedPage: pager.failedPage,
    retry: pager.retry,
    readIds,
    listProps: { ...listProps, ref: list },
    open: isPromotion ? openPromotion : openAnnouncement,
    // Marks the rows loaded so far; messages on pages not yet fetched stay unread.
    readAll: () => markRead(pager.rows.map(({ id }) => id)),
  }
}
