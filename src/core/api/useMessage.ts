import { config } from '@/core/config'
import { backEndUrl } from '@/core/http/base'
import type { Envelope, FailureReport, RequestDescription } from '@/core/http/httpRequest'
import { backEndOperation } from '@/core/http/operation'
import { instants, numbers, partial, type Read, type Reader, record, texts } from '@/core/util/shape'
import { manyOf, UPLOAD_TIMEOUT_MS, unexpected } from './wire'

const message = { ...texts('content', 'sendUsername'), ...numbers('sendUserId'), ...instants('sendDatetime') }
/** Without `content` it is a photo; see `photoAddressOf`. */
const messageIn = record(numbers('id'), message)
export type ChatMessage = Read<typeof messageIn>
const lastMessageIn = partial({ ...numbers('id'), ...message })
/** `status` is "ACTIVE", "REJECTED", or "NEW" until the invited user has answered. */
const roomIn = record(numbers('id'), {
  ...texts('status', 'createUsername', 'invitedUsername'),
  ...numbers('createUserId', 'invitedUserId', 'unreadMessageCount'),
  lastMessage: lastMessageIn,
})
export type ChatRoom = Read<typeof roomIn>

export type NewRoom = { userId1: number; userName1: string; userId2: number; userName2: string }
type InRoom = { contactId: number }
type Text = { message: string }
type Photo = { fileName: string; fileType: string; fileContentBase64: string }
export type Outgoing = Text | Photo
const sentIn = partial(numbers('messageId'))
/** `memberId` is the recipient. An opened notice leads to the room whose id begins its `refId`. */
type Notice = {
  refId: number | string
  type: 'MESSAGE_INVITE' | 'MESSAGE_APPROVE' | 'MESSAGE_SEND'
  memberId: number
  username?: string
  content?: string
}

const messenger = (path = '') => backEndUrl(`/api/crs/messenger${path}`)
export const photoAddressOf = (messageId: number) => messenger(`/file-download/${messageId}`)

/** Null is an answer; a reply without any `data` is a failure. */
function dataOf<Data>({ data }: Envelope) {
  if (data === undefined) throw unexpected()
  return data as Data | null
}
/** Null where the reply holds no list, which is not the same as an empty one. */
function rowsOf<Row extends { id: number }>(envelope: Envelope, read: Reader<Row>) {
  const data = dataOf(envelope)
  return Array.isArray(data) ? manyOf(read)({ data }) : null
}

/** None of these shows a message: the chat's screens have their own. */
const quiet = <Fields, Payload = unknown>(
  describe: (fields: Fields) => RequestDescription,
  payload?: (envelope: Envelope) => Payload,
) =>
  backEndOperation<Fields, Payload, FailureReport>(describe, { payload, isSilent: true, told: ({ report }) => report })

export const messageApi = {
  getContacts: quiet(
    ({ clientId }: { clientId: number }) => ({ method: 'GET', url: messenger(`/${clientId}`) }),
    envelope => rowsOf(envelope, roomIn),
  ),
  getContactDetail: quiet(
    ({ contactId }: InRoom) => ({ method: 'GET', url: messenger(`/room/${contactId}`) }),
    envelope => roomIn(dataOf(envelope)) ?? null,
  ),
  createNewContract: quiet(
    ({ data }: { data: NewRoom }) => ({ method: 'POST', url: messenger(), data }),
    dataOf<{ roomId?: number }>,
  ),
  /** The newest page, or the one back in time from `startMessageId`, which it may repeat. */
  getMessage: quiet(
    ({ id, startMessageId, limit }: { id: number; startMessageId?: number; limit: number }) => ({
      method: 'GET',
      url: messenger(`/message/${id}`),
      params: { startMessageId, limit },
    }),
    // The end of a conversation may come as null.
    envelope => (envelope.data === null ? [] : rowsOf(envelope, messageIn)),
  ),
  approveContact: quiet(({ contactId }: InRoom) => ({ method: 'POST', url: messenger(`/accept-room/${contactId}`) })),
  rejectContact: quiet(({ contactId }: InRoom) => ({ method: 'POST', url: messenger(`/reject-room/${contactId}`) })),
  markMessageAsRead: quiet(({ contactId, messageIds }: InRoom & { messageIds: number[] }) => ({
    method: 'POST',
    url: messenger('/message/mark-as-read'),
    data: { roomId: contactId, messageIdList: messageIds },
  })),
  sendMessage: quiet(
    ({ contactId, message, fileName, fileType, fileContentBase64 }: InRoom & Partial<Text & Photo>) => ({
      method: 'POST',
      url: messenger('/send-message'),
      data: { roomId: contactId, message, fileName, fileType, fileContentBase64 },
      timeout: fileContentBase64 ? UPLOAD_TIMEOUT_MS : undefined,
    }),
    ({ data }) => sentIn(data),
  ),
  /** The back end makes a push notification of it. */
  sendMessageNotification: quiet(({ refId, type, memberId, username, content }: Notice) => ({
    method: 'POST',
    url: backEndUrl('/app/app-api/message/sendMessageNotification'),
    header: { 'api-key': config.KPNX_APP_NOTIFICATION_API_KEY },
    data: { refId, type, memberId, username, content },
  })),
}
