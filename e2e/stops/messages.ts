/*
 * Lists the notification and message screens, opened as one client. The listing appears twice,
 * since promotions and announcements reach it under different parameter names, each with its own
 * `messageType`.
 */
import type { Announcement, Promotion } from '../../src/core/api/contentRecords'
import { alice, type Stop } from './stop'

/**
 * Ten records from offset 0 are the first page. `inbox` is the last part of the path, so it must
 * be `promotions` or `announcements` as used below.
 */
const firstPage = (inbox: string) => `/app/app-api/content/${inbox}?companyId=10&language=en&limit=10&offset=0`

export const messages: Stop[] = [
  { name: 'NOTI_CENTER', user: alice },
  { name: 'NOTI_SETTINGS', user: alice, params: { data: { isPromotionEnabled: '1', isNewsEnabled: '1' } } },
  {
    name: 'NOTI_LISTING',
    user: alice,
    params: async read => ({
      messageType: 'PROMOTION',
      promotionsData: await read<Promotion[]>(firstPage('promotions')),
    }),
  },
  {
    name: 'NOTI_LISTING',
    user: alice,
    params: async read => ({
      messageType: 'ANNOUNCEMENT',
      announcementsData: await read<Announcement[]>(firstPage('announcements')),
    }),
  },
  { name: 'MESSAGE_CENTER', user: alice },
  { name: 'MESSAGE_DETAIL', user: alice, params: { id: 31 } },
  { name: 'MESSAGE_DETAIL', user: alice, params: { id: 32 } },
]
