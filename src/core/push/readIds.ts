import { ASYNC_STORAGE_KEY, getJson } from '@/core/storage'

/** The inboxes that have a listing. */
export type Inbox = 'PROMOTION' | 'ANNOUNCEMENT'

export const readIdsKey = (inbox: Inbox, clientId: string | number) =>
  `${ASYNC_STORAGE_KEY[`${inbox}_ID_LIST`]}_${clientId}`

/** The ids of the messages that a client has read on this phone, first read first; nothing when none are stored. */
export const storedReadIds = (inbox: Inbox, clientId: string | number) =>
  getJson(readIdsKey(inbox, clientId), (value): value is number[] => Array.isArray(value))
