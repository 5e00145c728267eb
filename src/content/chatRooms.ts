// What the contact list and the conversation both say about a room.

import type { ChatRoom } from '@/core/api/useMessage'
import { formatTime } from '@/core/util/time'
import { translator } from '@/i18n'

/** The chat has no live connection. */
export const POLL_MS = 3000

/** The two users of a room, as seen by one of them. */
export function partiesOf(room: ChatRoom, clientId?: number) {
  const creator = { id: room.createUserId, name: room.createUsername ?? '' }
  const invited = { id: room.invitedUserId, name: room.invitedUsername ?? '' }
  return creator.id === clientId ? { own: creator, other: invited } : { own: invited, other: creator }
}

/** Who waits for whom, in a room whose invitation is unanswered. */
export const invitationText = (room: ChatRoom, clientId?: number) =>
  room.invitedUserId === clientId
    ? translator.t('message.pendingApprovalMessage', { username: room.createUsername ?? '' })
    : translator.t('message.pendingOtherApprovalMessage', { username: room.invitedUsername ?? '' })

/** "9:05AM" */
export const clockTime = (time?: string | number) => formatTime(time || null, 'h:mmA')
