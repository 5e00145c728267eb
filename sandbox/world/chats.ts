// The chat's rooms. Both sides of each are users of the world.
import { must, order, type Picture } from '../router'
import { userById } from './world'

export type Party = { id: number; name: string }
export type Message = { id: number; from: Party; at: number; text?: string; photo?: Picture; isRead: boolean }
/** `messages` has the oldest first. */
export type Room = { id: number; status: string; creator: Party; invited: Party; at: number; messages: Message[] }

export const rooms: Room[] = []
let lastMessageId = 800

/**
 * The id comes from the number of rooms so far, 31 for the first and 32 for the second, so ids
 * stay distinct only while no room is taken out of `rooms`.
 */
export function openRoom(creator: Party, invited: Party, at = Date.now()) {
  const room: Room = { id: 31 + rooms.length, status: 'NEW', creator, invited, at, messages: [] }
  rooms.push(room)
  return room
}

export function write(room: Room, from: Party, content: Pick<Message, 'text' | 'photo'>, at = Date.now()) {
  // At least 1 ms after the room's last moment, even in a burst or with an older `at`. This keeps
  // `messages` oldest first and `room.at` the time of the newest.
  room.at = Math.max(at, room.at + 1)
  const message: Message = { id: ++lastMessageId, from, at: room.at, isRead: false, ...content }
  room.messages.push(message)
  return message
}

export const partyIn = (room: Room, userId: number) => [room.creator, room.invited].find(({ id }) => id === userId)

const MINUTE = 60_000
const party = (id: number) => ({ id, name: userById(id)?.name ?? '' })
const [alice, carla, dao] = [party(1), party(3), party(4)]

// Room 31: Alice and her introducing broker. Room 32: an invitation that she hasn't answered.
const talk: [minutesAgo: number, from: Party, text: string][] = [
  [1560, carla, 'Welcome to Korvel, Alice. Ask me whatever you like.'],
  [1552, alice, 'Thank you! How long does a deposit by bank transfer take?'],
  [1549, carla, 'Usually one working day. By card it is there within minutes.'],
  [1547, alice, 'Good to know.'],
  [42, alice, 'The money has arrived. Where do I see the swap of gold?'],
  [38, carla, 'Open XAUUSD and look at its contract details.'],
  [37, carla, 'Mind that it counts three times on Wednesdays.'],
]
/**
 * `Object.assign` changes and returns the very room that `rooms` holds. It opens 1600 minutes ago,
 * before the first line of the talk at 1560; a later opening would make `write` push that line's
 * time forward.
 */
const advice = Object.assign(openRoom(carla, alice, Date.now() - 1600 * MINUTE), { status: 'ACTIVE' })
// Lines older than 40 minutes count as read: the one from 42 minutes ago is, those from 38 and 37
// are not.
for (const [minutesAgo, from, text] of talk)
  write(advice, from, { text }, Date.now() - minutesAgo * MINUTE).isRead = minutesAgo > 40
openRoom(dao, alice, Date.now() - 300 * MINUTE)

order('POST /sandbox/chat/write', '{ roomId, userId, text, count }: messages without a notice', ({ body }) => {
  const { roomId, userId, text, count } = body as { roomId: number; userId: number; text: string; count: number }
  const room = rooms.find(({ id }) => id === roomId)
  const from = room && partyIn(room, userId)
  must(room && from, `user ${userId} is in no room ${roomId}`)
  // Text "Hi" with a count of 2 gives "Hi 1" and "Hi 2"; a count of 0 writes nothing.
  for (let n = 1; n <= count; n++) write(room, from, { text: `${text} ${n}` })
  return {}
})
