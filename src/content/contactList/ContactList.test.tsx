/*
 * Tests the contact list from the outside: rooms and their polling, the adding of a contact by
 * code, and what happens when camera, answers or client are missing. Fake timers drive the polling
 * and the pauses, and the faked back end records what was sent. The camera view is a stub, so a
 * scan is a direct call of its onCode. Client 7 is the user throughout, as creator of some rooms
 * and as the invited of others.
 */
import type { UserPermission } from '@/core/api/records'
import { accountStageStore, appStore, authStore } from '@/core/state'
import { CameraView } from '@/platform/CameraView'
import * as access from '@/platform/cameraAccess'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen } from '@/testing'
import { ContactList } from './ContactList'

// It draws nothing but stays in the tree, where scan can find it by type and reach its props.
jest.mock('@/platform/CameraView', () => ({ CameraView: () => null }))

const ROOMS = 'GET /api/crs/messenger/7'
const CREATE = 'POST /api/crs/messenger'
const NOTICE = 'POST /app/app-api/message/sendMessageNotification'
/**
 * The user is on a different side in each, so the other party's name has to be taken from a
 * different field.
 */
const mine = { createUserId: 7, createUsername: 'Ann', invitedUserId: 8 }
const theirs = { createUserId: 9, invitedUserId: 7, invitedUsername: 'Ann' }
const rooms = [
  { ...mine, id: 1, status: 'ACTIVE', invitedUsername: 'Bob', unreadMessageCount: 2, lastMessage: { content: null } },
  { ...theirs, id: 2, status: 'NEW', createUsername: 'Cleo', lastMessage: { content: 'Hi' } },
  {
    ...theirs,
    id: 3,
    status: 'ACTIVE',
    createUsername: 'Bobbie',
    lastMessage: { content: 'See you', sendDatetime: '2026-03-02T15:04:00' },
  },
]

/**
 * The asynchronous form lets promises settle between timers, so an answer can set the next timer
 * within the same step.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * In the order shown on the screen. Only these three names are matched; a room with another name
 * has to be looked for separately.
 */
const names = () => screen.queryAllByText(/^(Bob|Cleo|Bobbie)$/).map(({ props }) => props.children)
/**
 * Looks the view up for each scan, so it calls the current handler, and fails if the camera is not
 * mounted.
 */
const scan = (code: string) => act(async () => void (await screen.UNSAFE_getByType(CameraView).props.onCode(code)))

async function open() {
  renderScreen('MESSAGE_CENTER', ContactList)
  await pass(0)
}
/**
 * The sales permission makes New Chat open the scanner; without it the user's own code comes up.
 * It is set before the list renders.
 */
async function openScanner() {
  const sales = { applicationId: 99, functionCode: 'F0030002', execute: true } as UserPermission
  accountStageStore.setState({ userPermission: [sales] })
  await open()
  await press('New Chat')
  await pass(600)
}

// The timers are replaced before anything renders, so the list's polling is under the control of
// pass from its start.
beforeEach(() => {
  jest.useFakeTimers()
  authStore.setState({ accessToken: 'token' })
  accountStageStore.setState({ clientInfo: { id: 7, nameEng: 'Ann', nameChi: '安' } })
  jest.spyOn(access, 'hasBackCamera').mockResolvedValue(true)
  jest.spyOn(access, 'askForCamera').mockResolvedValue(true)
  backEnd.on(ROOMS, backEnd.data(rooms))
  backEnd.on(CREATE, backEnd.data({ roomId: 35 }))
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

test('rooms show the other party and their latest, and are filtered by name and by unread messages', async () => {
  await open()
  // A null content is shown as an attachment, an open invitation takes the place of the message
  // "Hi", and 15:04 becomes 3:04PM.
  for (const text of ['Attachment', /^Cleo invited you/, 'See you', '3:04PM'])
    expect(screen.getByText(text)).toBeTruthy()
  // The search ignores case and finds parts of names. The unread filter then works on top of it
  // and leaves the room with a count of 2.
  fireEvent.changeText(screen.getByPlaceholderText('Search'), 'BOB')
  expect(names()).toEqual(['Bob', 'Bobbie'])
  fireEvent.press(screen.getByText('Unread'))
  expect(names()).toEqual(['Bob'])
})

test('failures and replies without a list leave the rooms, and the polling goes on; typing puts it off', async () => {
  // The replies are used up in turn, one for each request.
  backEnd.on(ROOMS, backEnd.data(rooms), 'no answer', backEnd.data(null), backEnd.data({}), backEnd.data([]))
  await open()
  // Requests go out at 0, 3000, 6000 and 9000 ms, which uses the first four replies. Only the
  // first held a list, so its three rooms remain.
  await pass(9000)
  expect(names()).toHaveLength(3)
  // The next request would be due at 12000 ms. Typing at 11000 starts the wait anew, so at 13999
  // there are still four, and the fifth comes at 14000 with an empty list, which does replace the
  // rooms.
  await pass(2000)
  fireEvent.changeText(screen.getByPlaceholderText('Search'), 'o')
  await pass(2999)
  expect(backEnd.calls(ROOMS)).toHaveLength(4)
  await pass(1)
  expect(names()).toEqual([])
  expect(screen.queryByRole('alert')).toBeNull()
})

// The code holds the id and the name in the language of the app, parted by a comma.
test.each([
  ['en', '7,Ann'],
  ['zh_tc', '7,安'],
] as const)('without the sales permission the own code shows (%s)', async (locale, value) => {
  appStore.setState({ locale })
  await open()
  await press('New Chat')
  expect(screen.UNSAFE_getByProps({ value })).toBeTruthy()
  expect(access.askForCamera).toHaveBeenCalledTimes(1)
})

test('a scanned code creates one room and invites', async () => {
  await openScanner()
  // Both calls use the same handler at the same moment, as a camera may report one code twice
  // before the next render. A guard that waited for a render would let the second through.
  const { onCode } = screen.UNSAFE_getByType(CameraView).props
  await act(async () => void (await Promise.all([onCode(' 08 , Bob ,more'), onCode('8,Bob')])))
  await pass(600)
  // " 08 , Bob ,more" is read as id 8 and Bob: spaces and the leading zero go, and what follows
  // the second comma is ignored.
  expect(backEnd.received(CREATE)).toEqual([{ userId1: 7, userName1: 'Ann', userId2: 8, userName2: 'Bob' }])
  expect(backEnd.received(NOTICE)).toEqual([{ refId: 35, type: 'MESSAGE_INVITE', memberId: 8, username: 'Ann' }])
  // One request from opening and one after the creation. Only 1200 ms have passed, so neither is a
  // poll.
  expect(backEnd.calls(ROOMS)).toHaveLength(2)
  expect(screen.queryByText('Open Gallery')).toBeNull()
})

test('an invitation whose answer got lost stands, and is told to the invited', async () => {
  await openScanner()
  // The request may have reached the server although no answer came. The list read afterwards
  // holds a room with user 12, which counts as success and supplies the id 35 for the notice.
  backEnd.on(CREATE, 'no answer')
  backEnd.on(ROOMS, backEnd.data([...rooms, { ...mine, id: 35, status: 'NEW', invitedUserId: 12 }]))
  await scan('12,Dan')
  await pass(0)
  expect(screen.getByRole('alert')).toHaveTextContent('Add chat successfully')
  expect(backEnd.received(NOTICE)).toMatchObject([{ refId: 35, type: 'MESSAGE_INVITE', memberId: 12 }])
})

// The second reply has status 200 but no data. Without a room id it is treated like the refusal,
// and nobody is notified.
test.each([backEnd.refusal('CRS-001'), { body: { status: 200 } }])(
  'a room that was not created is told (%#)',
  async reply => {
    backEnd.on(CREATE, reply)
    await openScanner()
    await scan('8,Bob')
    expect(screen.getByRole('alert')).toHaveTextContent('Add chat failed')
    expect(backEnd.calls(NOTICE)).toEqual([])
  },
)

// An id with a letter, a web address, and a number above 9007199254740991, the largest integer
// that JavaScript holds exactly; rounded, it could mean another user.
test.each(['8a,Bob', 'https://example.com', '90071992547409931,Bob'])(
  '%s is refused, and the camera rests',
  async code => {
    await openScanner()
    await scan(code)
    expect(screen.getByRole('alert')).toHaveTextContent('Invalid QR code')
    // Codes are ignored for 2000 ms after a refusal, so one still in view doesn't raise the
    // message again and again. The scan at 1999 ms does nothing, the one at 2000 creates the room.
    await pass(1999)
    await scan('8,Bob')
    expect(backEnd.calls(CREATE)).toEqual([])
    await pass(1)
    await scan('8,Bob')
    expect(backEnd.calls(CREATE)).toHaveLength(1)
  },
)

// An id of 13 digits is valid, though it exceeds 32 bits. A missing name and a lone dash both lead
// to the prompt.
test.each(['4006381333931', '4006381333931, - '])('%s asks for a name, and takes no blank one', async code => {
  await openScanner()
  await scan(code)
  // Confirming blanks keeps the prompt open, which the second entry relies on. That name is then
  // sent without its outer spaces.
  fireEvent.changeText(screen.getByPlaceholderText('Username'), '  ')
  await press('Confirm')
  fireEvent.changeText(screen.getByPlaceholderText('Username'), ' Bob ')
  await press('Confirm')
  expect(backEnd.received(CREATE)).toMatchObject([{ userId2: 4006381333931, userName2: 'Bob' }])
})

// No camera and no permission have different messages, but neither takes away the gallery.
test.each([
  { service: 'hasBackCamera', told: 'No camera device detected' },
  { service: 'askForCamera', told: 'Camera access permission not granted' },
] as const)('$told: the gallery is still offered', async ({ service, told }) => {
  jest.spyOn(access, service).mockResolvedValue(false)
  await openScanner()
  expect(screen.getByText(told)).toBeTruthy()
  expect(screen.getByRole('button', { name: 'Open Gallery' })).toBeTruthy()
})

test('the list closes when the client is gone', async () => {
  await open()
  // The rooms are read by client id, so without a client the screen has nothing to ask for and
  // gives way to the main one.
  act(() => accountStageStore.setState({ clientInfo: undefined }))
  expect(openRoute()?.name).toBe('MAIN')
})

test('a name that comes as a number is found, and what is no text is left out', async () => {
  // Neither an object as content nor one as a name may reach a Text, since React can't render
  // objects and the whole list would fail.
  const odd = [
    { ...mine, id: 1, status: 'ACTIVE', invitedUsername: 600200, lastMessage: { content: { text: 'Hi' } } },
    { ...theirs, id: 2, status: 'ACTIVE', createUsername: {} },
  ]
  backEnd.on(ROOMS, backEnd.data([...odd, rooms[2]]))
  await open()
  expect(names()).toEqual(['Bobbie'])
  // The number is matched by its digits, so the search has to treat it as text.
  fireEvent.changeText(screen.getByPlaceholderText('Search'), '600')
  expect(screen.getByText('600200')).toBeTruthy()
})
