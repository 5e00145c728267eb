/*
 * Builds the props of the inbox bars from two sources: the notice summary in the account store
 * gives text, date and total, and the device's storage gives the ids already read. Their
 * difference decides the red dot, and a press opens the listing of that inbox.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import type { NotiSummary } from '@/core/api/contentRecords'
import { openListing } from '@/core/inboxListing'
import { type Inbox, storedReadIds } from '@/core/push/readIds'
import { useAppNavigation } from '@/core/routes'
import { useAccountStage, useApp, useSystem } from '@/core/state'
import { translator } from '@/i18n'
import { noticeLanguageOf } from '../noticeLanguage'
import type { ListBarProps } from './ListBar'

/**
 * Without focus or a client id nothing is read and the last count stays; the same holds when
 * storage has no list.
 */
function useReadCount(inbox: Inbox) {
  const [count, setCount] = useState(0)
  const clientId = useAccountStage(s => s.clientInfo?.id)
  const isFocused = useIsFocused()
  // After every render; the same count renders nothing.
  useEffect(() => {
    if (isFocused && clientId) storedReadIds(inbox, clientId).then(ids => ids && setCount(ids.length))
  })
  return count
}

function useRow(inbox: Inbox, listTitle: string, field: 'promotions' | 'announcement'): ListBarProps {
  const navigation = useAppNavigation()
  const language = useApp(s => noticeLanguageOf(s.locale))
  const list = useAccountStage(s => (s.notiSummaryData as NotiSummary | undefined)?.[field])
  const readCount = useReadCount(inbox)
  // A total of 9 with 7 ids read shows the dot, with 9 read it doesn't. An empty list counts as
  // total 0, so it shows none.
  const latest = list?.[0]
  return {
    listTitle,
    listContent: latest?.[`msg${language}`],
    listDatetime: latest?.datetime,
    // An inbox of which nothing is known may hold anything.
    isDisplayRedDot: !list || (latest?.total ?? 0) > readCount,
    onPressGo: () => openListing(inbox, navigation),
  }
}

export function useInboxRows() {
  // Both rows are built whatever this says, because hooks must run in the same order on every
  // render.
  const isInReview = useSystem(s => s.kvfr)
  const promotions = useRow('PROMOTION', translator.t('notificationCenter.promotion'), 'promotions')
  const announcements = useRow('ANNOUNCEMENT', translator.t('notificationCenter.announcement'), 'announcement')
  return isInReview ? [promotions] : [promotions, announcements]
}
