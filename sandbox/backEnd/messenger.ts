// The chat service, and the sender of its notices.
import { backEnd, type Call, must, Picture, Refusal, route } from '../router'
import { type Message, openRoom, partyIn, type Room, rooms, write } from '../world/chats'
import { sendPush } from '../world/push'
import { caller, userById } from '../world/world'

const base = '/api/crs/messenger'
/**
 * The code is the same throughout and the status tells the cases apart: 404 for a room or photo
 * the caller may not see, 403 for a caller without the right, 400 for a step that the present
 * state rules out.
 */
const refusal = (status = 400) => new Refusal('CRS-001', status)

/** Only its two users know of a room. */
function roomFor(call: Call, roomId: unknown) {
  const { id } = caller(call, 'CRS')
  // Ids are compared as texts, since they come from paths, from bodies and from the front of a
  // `refId`.
  const room = rooms.find(each => String(each.id) === String(roomId))
  const own = room && partyIn(room, id)
  // An unknown room and a room of others look alike to the caller. The returned `own` is the
  // room's own party object, and later checks compare it by identity, so don't replace it with a
  // copy.
  if (!room || !own) throw refusal(404)
  return { room, own }
}

/**
 * A photo has no text and gets null as its content. The time loses its fraction: 10:00:00.123Z
 * becomes 10:00:00Z.
 */
const messageRecord = ({ id, text, at, from }: Message) => ({
  id,
  content: text ?? null,
  sendDatetime: new Date(at).toISOString().replace(/\.\d+/, ''),
  sendUserId: from.id,
  sendUsername: from.name,
})

/**
 * The record depends on who asks: `userId` leaves the asker's own messages out of the unread
 * count, so the two users of a room can see different numbers.
 */
function roomRecord({ id, status, creator, invited, messages }: Room, userId: number) {
  const last = messages.at(-1)
  return {
    id,
    status,
    createUserId: creator.id,
    createUsername: creator.name,
    invitedUserId: invited.id,
    invitedUsername: invited.name,
    unreadMessageCount: messages.filter(({ from, isRead }) => from.id !== userId && !isRead).length,
    lastMessage: last ? messageRecord(last) : null,
  }
}

backEnd(`GET ${base}/:clientId`, call => {
  const { id } = caller(call, 'CRS')
  if (String(id) !== call.params.clientId) throw refusal(403)
  const own = rooms.filter(room => partyIn(room, id))
  // `filter` has made a new array, so sorting it does not reorder the shared `rooms`. The highest
  // `at` comes first.
  return own.sort((a, b) => b.at - a.at).map(room => roomRecord(room, id))
})

backEnd(`GET ${base}/room/:id`, call => {
  const { room, own } = roomFor(call, call.params.id)
  return roomRecord(room, own.id)
})

/** Introducing brokers invite; two users have one room, unless it was rejected. */
backEnd(`POST ${base}`, call => {
  const user = caller(call, 'CRS')
  const { userId1, userName1, userId2, userName2 } = call.body as Record<string, unknown>
  must(userId1 === user.id && typeof userName1 === 'string', '`userId1` and `userName1` are the caller')
  must(typeof userId2 === 'number' && typeof userName2 === 'string' && userName2, 'the invited user has id and name')
  if (!user.accounts.some(({ accountType }) => accountType === 1)) throw refusal(403)
  // A room that is NEW or ACTIVE stands in the way whichever of the two opened it. After a
  // rejection a new one can be opened.
  const haveRoom = rooms.some(room => room.status !== 'REJECTED' && partyIn(room, user.id) && partyIn(room, userId2))
  if (userId2 === user.id || !userById(userId2) || haveRoom) throw refusal()
  return { roomId: openRoom({ id: user.id, name: userName1 }, { id: userId2, name: userName2 }).id }
})

// Registers two routes, one ending in accept-room and one in reject-room, which differ only in the
// status they set.
for (const [answer, status] of Object.entries({ accept: 'ACTIVE', reject: 'REJECTED' }))
  backEnd(`POST ${base}/${answer}-room/:id`, call => {
    const { room, own } = roomFor(call, call.params.id)
    // Only the invited user answers, and only once: after the first answer the status is no longer
    // NEW, so a second one is refused.
    if (own !== room.invited || room.status !== 'NEW') throw refusal()
    room.status = status
  })

backEnd(`GET ${base}/message/:id`, call => {
  const { room } = roomFor(call, call.params.id)
  const { limit = '', startMessageId } = call.query
  // Zero has to be refused here, because `slice(-0)` further down would return the whole list
  // instead of nothing.
  must(/^[1-9]\d*$/.test(limit), 'a page of messages has a `limit`')
  must(startMessageId === undefined || /^\d+$/.test(startMessageId), '`startMessageId` is an id, or left out')
  // The start message itself is left out, so a client can pass the oldest id it holds to get the
  // page before it.
  const earlier = room.messages.filter(({ id }) => !startMessageId || id < Number(startMessageId))
  // Takes the end of the list and turns it round. With the ids 1 to 10 and a limit of 3 the page
  // is 10, 9, 8; starting from 8, the next is 7, 6, 5.
  return earlier.slice(-Number(limit)).reverse().map(messageRecord)
})

backEnd(`POST ${base}/message/mark-as-read`, call => {
  const { roomId, messageIdList } = call.body as { roomId: number; messageIdList: number[] }
  const { room, own } = roomFor(call, roomId)
  for (const id of messageIdList) {
    const message = room.messages.find(each => each.id === id)
    // A user's own messages can't be marked, as they don't count as unread for their sender.
    must(message && message.from !== own, `message ${id} is not the other user's in room ${roomId}`)
    message.isRead = true
  }
})

backEnd(`POST ${base}/send-message`, call => {
  const { roomId, ...fields } = call.body as Record<string, string | undefined>
  const { room, own } = roomFor(call, roomId)
  const { message, fileName, fileType = '', fileContentBase64 = '' } = fields
  // The pattern needs at least one character, so a file without content, which defaults to "", is
  // no photo.
  const isPhoto = !message && fileName && fileType.startsWith('image/') && /^[\w+/]+=*$/.test(fileContentBase64)
  // `fields` no longer holds `roomId`, so a text has to be its single entry: a text sent along
  // with a `fileName` is refused.
  must(isPhoto || (message && Object.keys(fields).length === 1), 'a message is a text alone, or a picture in Base64')
  // Nobody can write before the invitation is accepted, or after it is rejected.
  if (room.status !== 'ACTIVE') throw refusal()
  const photo = isPhoto ? new Picture(Buffer.from(fileContentBase64, 'base64'), fileType) : undefined
  return { messageId: write(room, own, { text: message, photo }).id }
})

/** Photos may be identity papers: only the two users of their room see them. */
route(`GET ${base}/file-download/:id`, call => {
  const { id } = caller(call, 'CRS')
  // The path names no room, so the room is found by its message. This relies on message ids being
  // unique across rooms.
  const room = rooms.find(({ messages }) => messages.some(message => String(message.id) === call.params.id))
  if (!room || !partyIn(room, id)) throw refusal(404)
  const photo = room.messages.find(message => String(message.id) === call.params.id)?.photo
  must(photo, `message ${call.params.id} is no photo`)
  return photo
})

backEnd('POST /app/app-api/message/sendMessageNotification', call => {
  const { refId, type, memberId, content } = call.body as {
    refId: unknown
    type: string
    memberId: number
    content?: string
  }
  must(call.headers['api-key'] !== undefined, 'a notice carries the header `api-key`')
  must(/^MESSAGE_(INVITE|APPROVE|SEND)$/.test(type), `no such notice: ${type}`)
  // Compares two booleans: MESSAGE_SEND needs `content`, for which "" is enough, and the other
  // types must leave it out.
  must((type === 'MESSAGE_SEND') === (content !== undefined), "only a text's notice has `content`")
  // The room's id is the part before the first underscore: "12_345" belongs to room 12. The push
  // still carries the whole `refId`.
  const { room, own } = roomFor(call, String(refId).split('_')[0])
  must(memberId !== own.id && partyIn(room, memberId), 'a notice goes to the other user of its room')
  sendPush({ type, id: String(refId), memberId })
})
