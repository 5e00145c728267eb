/*
 * Runs the conversation screen as a user meets it, against a scripted back end and a fake clock.
 * By default the back end serves pages out of one shared record, `server`, which holds how many
 * messages the room has; it is reset before each test, and a test changes it to let messages
 * arrive. Other answers are queued per request: they are used in order, and the last one stays.
 * Time moves only through `pass` and `tick`, so a request or a poll has no effect until one of
 * them, or another awaited act, lets it finish. The checks read the ids in the list and the
 * requests that were received.
 */
import { CommonActions } from '@react-navigation/native'
import { FlatList } from 'react-native'
import type { ChatRoom } from '@/core/api/useMessage'
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, authStore, systemContextStore } from '@/core/state'
import * as photos from '@/platform/photos'
import { act, backEnd, fireEvent, network, openRoute, press, renderScreen, screen } from '@/testing'
import { held } from '@/testing/account'
import type { Received } from '@/testing/backEnd'
import type { ChatItem } from './chatItems'
import { MessageList } from './MessageList'

const base = '/api/crs/messenger'
const PAGE = `GET ${base}/message/35`
const SEND = `POST ${base}/send-message`
const MARK = `POST ${base}/message/mark-as-read`
const NOTICE = 'POST /app/app-api/message/sendMessageNotification'
/**
 * Ann is the signed-in user, Bob the other party; the names stand for their ids.
 */
const [ann, bob] = [7, 8]

/**
 * Runs inside act, so that promises and renders settle too; `pass(0)` only lets finish what is
 * already due.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * The time of one poll.
 */
const tick = () => pass(3000)
const input = () => screen.getByPlaceholderText('Enter your message...')
const list = () => screen.UNSAFE_getByType(FlatList)
/**
 * Reads the list's data and not the screen, since rows far from the window are not mounted.
 */
const listed = () => (list().props.data as ChatItem[]).map(({ id }) => id)
/**
 * Calls the handler directly, without a scroll, and waits for what it returns.
 */
const scrollBack = () => act(async () => void (await list().props.onEndReached()))
/** From `newest` down to `oldest`. */
const ids = (newest: number, oldest: number) => Array.from({ length: newest - oldest + 1 }, (_, i) => newest - i)
/**
 * The id is also the minute of sending, so a higher id is always later; id 70 runs over into
 * 01:10.
 */
const message = (id: number, sendUserId = bob) => ({
  id,
  content: `text ${id}`,
  sendUserId,
  sendDatetime: new Date(Date.UTC(2026, 0, 1, 0, id)).toISOString(),
})
/**
 * Where each requested page was to start, in the order of asking.
 */
const starts = () => backEnd.calls(PAGE).map(({ query }) => query.startMessageId ?? 'newest')

const server = { count: 0, repeatsStart: false }
/**
 * Gives at most 15 messages, newest first. With 45 messages the first page is 45 to 31; a start of
 * 31 then gives 30 to 16, or 31 to 17 if the server repeats the start. A count of 0, or a start of
 * 1 that isn't repeated, gives an empty page.
 */
function page({ query }: Received) {
  const newest = query.startMessageId ? Number(query.startMessageId) - (server.repeatsStart ? 0 : 1) : server.count
  return backEnd.data(ids(newest, Math.max(1, newest - 14)).map(id => message(id)))
}

/**
 * Bob has invited Ann unless `fields` says otherwise. A second call replaces the answer, which is
 * how a test changes a room while it is open.
 */
function offerRoom(id: number, fields: Partial<ChatRoom> = {}) {
  const parties = { createUserId: bob, createUsername: 'Bob', invitedUserId: ann, invitedUsername: 'Ann' }
  backEnd.on(`GET ${base}/room/${id}`, backEnd.data({ id, status: 'ACTIVE', ...parties, ...fields }))
}
/**
 * The contact list lies beneath the conversation, so that going back has somewhere to lead.
 */
async function open() {
  renderScreen('MESSAGE_DETAIL', MessageList, { id: 35 }, ['MESSAGE_CENTER'])
  await pass(0)
}
async function say(text: string) {
  fireEvent.changeText(input(), text)
  await press('Submit')
}

// The clock has to be faked before anything is rendered, or the polling would run on real timers.
// Marking as read has an answer by default, because Bob's messages are reported as soon as a room
// opens.
beforeEach(() => {
  jest.useFakeTimers()
  authStore.setState({ accessToken: 'token' })
  accountStageStore.setState({ clientInfo: { id: ann } })
  Object.assign(server, { count: 0, repeatsStart: false })
  offerRoom(35)
  backEnd.on(PAGE, page)
  backEnd.on(MARK, backEnd.data(null))
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

// With 5 messages known, asking goes on until a page reaches them: 45 to 31, 30 to 16, then 15 to
// 1. With none known there is nothing to meet, so a last request is needed that brings nothing
// new: an empty page for start 1, or message 1 once more if the server repeats the start.
test.each([
  { before: 5, repeatsStart: false, asked: ['31', '16'] },
  { before: 5, repeatsStart: true, asked: ['31', '17'] },
  { before: 0, repeatsStart: false, asked: ['31', '16', '1'] },
  { before: 0, repeatsStart: true, asked: ['31', '17', '3', '1'] },
])('no gap stays when the room grows from $before to 45 messages between two polls', async ({ before, ...given }) => {
  Object.assign(server, { count: before, repeatsStart: given.repeatsStart })
  await open()
  server.count = 45
  await tick()
  expect(listed()).toEqual(ids(45, 1))
  expect(starts()).toEqual(['newest', 'newest', ...given.asked])
})

test('a page of a gap that fails is asked for again at the next poll, also when a second gap has opened', async () => {
  server.count = 5
  await open()
  await tick()
  server.count = 45
  // The poll gets 45 to 31 and then 30 to 16; the third request fails and leaves 15 to 6 open.
  backEnd.on(PAGE, page, page, 'no answer', page)
  await tick()
  expect(listed()).toEqual([...ids(45, 16), ...ids(5, 1)])
  // Now there are two gaps, 55 to 46 below the newest page and the old one from 15 to 6. One poll
  // has to close both.
  server.count = 70
  await tick()
  expect(listed()).toEqual(ids(70, 1))
})

// The late page holds 20 to 6 while the list already begins at 45 to 31. If older pages were then
// asked for from 6 downwards, 30 to 21 would never be fetched.
test('a newest page that comes after a much newer one hides no messages', async () => {
  const late = held(backEnd.data(ids(20, 6).map(id => message(id))))
  backEnd.on(PAGE, late.answer, page)
  server.count = 45
  await open()
  await pass(6000)
  late.release()
  await pass(0)
  await scrollBack()
  await scrollBack()
  expect(listed()).toEqual(ids(45, 1))
})

test('older pages come at the oldest end, after a running poll and after a failure too, until there are none', async () => {
  server.count = 20
  await open()
  const poll = held(backEnd.data([message(20)]))
  backEnd.on(PAGE, poll.answer, 'no answer', page)
  await tick()
  // Scrolling back while a poll is out sends nothing yet; the older page is asked for once the
  // poll is answered.
  await scrollBack()
  expect(starts()).toEqual(['newest', 'newest'])
  poll.release()
  await tick()
  expect(listed()).toEqual(ids(20, 1))
  await scrollBack()
  await scrollBack()
  // Start 6 occurs twice because its first request fails. Start 1 brings an empty page, after
  // which the second scroll asks no more.
  expect(starts().filter(start => start !== 'newest')).toEqual(['6', '6', '1'])
})

test("the other user's messages are marked as read, each once, and a changed one is replaced", async () => {
  const changed = { ...message(1), content: 'corrected' }
  // The second answer leaves out message 2, which must stay in the list, and brings message 1 with
  // another text.
  backEnd.on(PAGE, backEnd.data([message(2, ann), message(1)]), backEnd.data([message(3), changed]))
  await open()
  for (let i = 0; i < 3; i++) await tick()
  // Ann's own message 2 is not reported, and message 1 is not reported again although its text has
  // changed.
  expect(backEnd.received(MARK)).toEqual([1, 3].map(id => ({ roomId: 35, messageIdList: [id] })))
  expect(screen.queryByRole('alert')).toBeNull()
  expect(screen.getByText('corrected')).toBeTruthy()
  expect(listed()).toEqual([3, 2, 1])
})

test('messages whose reading could not be told are told of again', async () => {
  backEnd.on(MARK, 'no answer', backEnd.data(null))
  server.count = 1
  await open()
  for (let i = 0; i < 3; i++) await tick()
  // The report fails at the opening and succeeds at the next poll; the two polls after that send
  // none.
  expect(backEnd.received(MARK)).toHaveLength(2)
})

test('a conversation without messages is open for the first one', async () => {
  backEnd.on(PAGE, backEnd.data(null))
  await open()
  // Finding the list at all is half of the check: it would throw if the spinner were still there.
  expect(listed()).toEqual([])
})

test('a photo that could not be loaded is tried again at a press, and once the network is back', async () => {
  const photo = `GET ${base}/file-download/1`
  // A message without content is shown as a picture, loaded by the message's id.
  backEnd.on(PAGE, backEnd.data([{ ...message(1), content: null }]))
  backEnd.on(photo, 'no answer')
  await open()
  await press('Retry')
  await pass(0)
  expect(backEnd.calls(photo)).toHaveLength(2)
  act(() => network.set({ isConnected: true }))
  await pass(0)
  expect(backEnd.calls(photo)).toHaveLength(3)
})

// The same failure at the first reading closes the conversation; here the room is already known
// and only covered for a while.
test('a room that is known stays, with its draft, when it can not be read again', async () => {
  await open()
  fireEvent.changeText(input(), 'Half a')
  act(() => rootNavigationRef.dispatch(CommonActions.navigate('MESSAGE_CENTER')))
  backEnd.on(`GET ${base}/room/35`, 'no answer')
  act(() => rootNavigationRef.goBack())
  await pass(0)
  expect(openRoute()?.name).toBe('MESSAGE_DETAIL')
  expect(input().props.value).toBe('Half a')
})

test('a rejected room shows no messages and marks none', async () => {
  server.count = 3
  offerRoom(35, { status: 'REJECTED' })
  await open()
  await tick()
  expect(screen.getByText(/^You cannot send messages/)).toBeTruthy()
  // Bob has three messages waiting, so a report would be sent if the page were loaded.
  expect(backEnd.calls(MARK)).toEqual([])
})

test('the invited user approves: the bar stays after a failure, and the creator is told after a success', async () => {
  offerRoom(35, { status: 'NEW' })
  backEnd.on(`POST ${base}/accept-room/35`, backEnd.refusal('CRS-001'), backEnd.data(null))
  await open()
  await tick()
  // Before the approval no page is asked for, even when a poll is due.
  expect(starts()).toEqual([])
  await press('Approve')
  expect(screen.getByRole('alert')).toHaveTextContent('Approve chat failed')
  await tick()
  // The second press is possible only because the bar has stayed after the refusal.
  await press('Approve')
  await pass(0)
  expect(backEnd.received(NOTICE)).toEqual([{ refId: 35, type: 'MESSAGE_APPROVE', memberId: bob, username: 'Bob' }])
  expect(starts()).toEqual(['newest'])
})

test('an answer to an invitation that was lost, but given, opens the room', async () => {
  offerRoom(35, { status: 'NEW' })
  // The room becomes active before the answer is lost: the server has accepted, but the app hears
  // nothing and must find out from the room itself.
  backEnd.on(`POST ${base}/accept-room/35`, () => {
    offerRoom(35)
    return 'no answer'
  })
  await open()
  await press('Approve')
  await pass(0)
  expect(input()).toBeTruthy()
  expect(screen.queryByRole('alert')).toBeNull()
  // The creator is told here as well, just as after an answer that arrived.
  expect(backEnd.calls(NOTICE)).toHaveLength(1)
})

test('whoever waits for an approval sees it come', async () => {
  offerRoom(35, { status: 'NEW', createUserId: ann, invitedUserId: bob })
  await open()
  offerRoom(35, { createUserId: ann, invitedUserId: bob })
  server.count = 1
  // One poll is enough both to see the new status and to load the first message.
  await tick()
  expect(listed()).toEqual([1])
})

test('messages of one second stand in the order of their ids', async () => {
  const sendDatetime = '2026-01-01T00:00:00Z'
  // The answer is out of order on purpose, and equal times leave only the ids to sort by.
  backEnd.on(PAGE, backEnd.data([1, 3, 2].map(id => ({ ...message(id), sendDatetime }))))
  await open()
  expect(listed()).toEqual([3, 2, 1])
})

test('the creator of a room can only wait', async () => {
  offerRoom(35, { status: 'NEW', createUserId: ann, invitedUserId: bob, invitedUsername: 'Bob' })
  await open()
  expect(screen.getByText(/^You have sent a chat invitation to Bob/)).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Approve' })).toBeNull()
})

test('a text is sent once, with its notice, and fetched at once', async () => {
  backEnd.on(SEND, backEnd.data({ messageId: 812 }))
  await open()
  await say('Hello')
  await pass(0)
  expect(backEnd.received(SEND)).toEqual([{ roomId: 35, message: 'Hello' }])
  // The notice refers to the room and the message together: 35 and 812 become 35_812.
  expect(backEnd.calls(NOTICE)).toMatchObject([
    {
      headers: { 'api-key': expect.any(String) },
      body: { refId: '35_812', type: 'MESSAGE_SEND', memberId: bob, username: 'Ann', content: 'Hello' },
    },
  ])
  // The second request comes without a tick, so the sent text does not wait for the next poll.
  expect(starts()).toEqual(['newest', 'newest'])
  expect(input().props.value).toBe('')
})

// An answer without a message id counts as a failure too. What was typed in the meantime is kept,
// below the returned text.
test.each([
  { reply: backEnd.refusal('CRS-001'), typed: '', left: 'Hello' },
  { reply: backEnd.data({}), typed: '', left: 'Hello' },
  { reply: backEnd.refusal('CRS-001'), typed: 'Next', left: 'Hello\nNext' },
])("a text that couldn't be sent returns to the input ($left)", async ({ reply, typed, left }) => {
  // The answer is held back so that typing can happen while the text is on its way.
  const sending = held(reply)
  backEnd.on(SEND, sending.answer)
  await open()
  fireEvent.changeText(input(), 'Hello')
  fireEvent.press(screen.getByRole('button', { name: 'Submit' }))
  fireEvent.changeText(input(), typed)
  sending.release()
  await pass(0)
  expect(input().props.value).toBe(left)
  expect(screen.getByRole('alert')).toHaveTextContent('Send message failed')
  expect(backEnd.calls(NOTICE)).toEqual([])
})

test.each([
  { when: 'arrived', there: [{ ...message(3, ann), content: 'OK' }], left: '', notices: 1 },
  { when: 'never arrived', there: [], left: 'OK', notices: 0 },
])('a text whose sending got no answer has $when: the conversation tells', async ({ there, left, notices }) => {
  // Ann has sent the same text before, as message 1. Only a message newer than that may count as
  // the arrival, or the second case would pass for sent.
  const before = [message(2), { ...message(1, ann), content: 'OK' }]
  // The page asked for right after the lost answer fails as well, so the decision falls at the
  // next poll.
  backEnd.on(PAGE, backEnd.data(before), 'no answer', backEnd.data([...there, ...before]))
  backEnd.on(SEND, 'no answer')
  await open()
  fireEvent.changeText(input(), 'OK')
  fireEvent.press(screen.getByRole('button', { name: 'Submit' }))
  await pass(0)
  expect(screen.queryByRole('alert')).toBeNull() // nobody can tell yet
  await tick()
  expect(input().props.value).toBe(left)
  expect(screen.queryAllByText('Send message failed')).toHaveLength(left ? 1 : 0)
  expect(backEnd.calls(NOTICE)).toHaveLength(notices)
})

test('no failure is told of a text that has arrived, also when its sender has left the room', async () => {
  const late = held('no answer')
  backEnd.on(SEND, late.answer)
  await open()
  fireEvent.changeText(input(), 'OK')
  fireEvent.press(screen.getByRole('button', { name: 'Submit' }))
  await pass(0)
  // Ann leaves before the sending fails. The conversation must still be read once more to learn
  // that the text arrived, and the notice still goes out.
  act(() => rootNavigationRef.goBack())
  backEnd.on(PAGE, backEnd.data([{ ...message(3, ann), content: 'OK' }]))
  late.release()
  await pass(0)
  expect(screen.queryByRole('alert')).toBeNull()
  expect(backEnd.calls(NOTICE)).toHaveLength(1)
})

test('nothing of one room reaches the next: no page, draft, failed text or photo', async () => {
  // Both answers of room 35 are held until room 36 is open; the photo is picked late as well.
  const [lateText, latePage] = [held(backEnd.refusal('CRS-001')), held(backEnd.data([message(1)]))]
  backEnd.on(SEND, lateText.answer, backEnd.data({ messageId: 9 }))
  backEnd.on(PAGE, latePage.answer)
  backEnd.on(`GET ${base}/message/36`, backEnd.data([message(100)]))
  offerRoom(36, { createUsername: 'Cleo' })
  let pick: (picked: photos.Photo[]) => void = () => {}
  // A promise runs its function at once, so `pick` can be called as soon as the mock is set.
  jest.spyOn(photos, 'pickPhotos').mockReturnValue(new Promise(done => (pick = done)))
  jest.spyOn(photos, 'base64Of').mockResolvedValue('AAAA')
  await open()
  await tick()
  fireEvent.changeText(input(), 'For Bob')
  fireEvent.press(screen.getByRole('button', { name: 'Submit' }))
  fireEvent.changeText(input(), 'Also for Bob')
  fireEvent.press(screen.getByRole('button', { name: 'Attachment' }))

  act(() => rootNavigationRef.dispatch(CommonActions.navigate('MESSAGE_DETAIL', { id: 36 })))
  await pass(0)
  expect(screen.getByText('Cleo')).toBeTruthy()
  lateText.release()
  latePage.release()
  pick([{ uri: 'file:///a.png', name: 'a.png', type: 'image/png', width: 1, height: 1 }])
  await tick()
  // Message 1 of the late page belongs to room 35 and must not turn up here.
  expect(listed()).toEqual([100])
  expect(input().props.value).toBe('')
  // The photo goes to room 35, where the attachment was pressed, although room 36 is open when it
  // is picked.
  expect(backEnd.received(SEND)).toEqual([
    { roomId: 35, message: 'For Bob' },
    { roomId: 35, fileName: 'a.png', fileType: 'image/png', fileContentBase64: 'AAAA' },
  ])
  expect(backEnd.calls(NOTICE)).toEqual([])
})

// A refused room normally closes its conversation, as the next test shows; here the refusal comes
// when another room has taken its place.
test("the earlier room's failure doesn't close the next one", async () => {
  const late = held(backEnd.refusal('CRS-001'))
  backEnd.on(`GET ${base}/room/35`, late.answer)
  offerRoom(36)
  await open()
  act(() => rootNavigationRef.dispatch(CommonActions.navigate('MESSAGE_DETAIL', { id: 36 })))
  late.release()
  await pass(0)
  expect(openRoute()).toMatchObject({ name: 'MESSAGE_DETAIL', params: { id: 36 } })
})

// A refusal, null and an object without fields all mean that there is no room. The title counts
// the cases by number, since the answers have no readable name.
test.each([backEnd.refusal('CRS-001'), backEnd.data(null), backEnd.data({})])(
  'without its room the conversation gives way to the contact list (%#)',
  async reply => {
    backEnd.on(`GET ${base}/room/35`, reply)
    await open()
    expect(rootNavigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['MAIN', 'MESSAGE_CENTER'])
    expect(systemContextStore.getState().globalLoading).toBe(false)
    expect(screen.queryByRole('alert')).toBeNull()
  },
)

test('a covered conversation stops polling', async () => {
  await open()
  act(() => rootNavigationRef.dispatch(CommonActions.navigate('MESSAGE_CENTER')))
  // Long enough for three polls; the one request is that of the opening.
  await pass(9000)
  expect(starts()).toEqual(['newest'])
})
