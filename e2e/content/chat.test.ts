/*
 * Plays chats between users of one sandbox broker, each in a browser page of their own. A QR code
 * goes as a screenshot from one user's screen to the other's camera or photo library, and the
 * invitation that follows is approved or rejected. Messages then come from the other page or
 * straight from the sandbox, and the tests look at the bubbles, the room that is open and the
 * place of the reader. Steps on the two pages alternate, and each waits for what the other has
 * caused.
 */
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { openBrowser, phone, tokensOf } from '../app'
import { pickPictures, showToCamera } from '../camera'
import { readBack } from '../conversation'
import { browserTest, type Sandbox } from '../harness'
import { button } from '../logIn'
import { alice } from '../stops/stop'

const carla = 'carla@korvel.test'
const ben = 'ben@korvel.test'
/** Carla's room with Alice, and the first that a test creates. */
const rooms = { alice: 31, created: 33 }

/** A second browser profile at the same broker; it closes with the browser. */
async function join(user: string, sandbox: Sandbox) {
  // The tokens are in the storage before the first page loads, so the app starts logged in,
  // without the log-in screen.
  const tokens = Object.entries(await tokensOf(user, sandbox)).map(([name, value]) => ({ name, value }))
  const storageState = { cookies: [], origins: [{ origin: sandbox.url, localStorage: tokens }] }
  const page = await (await openBrowser()).newPage({ ...phone, locale: 'en-US', storageState })
  await page.goto(sandbox.url)
  return page
}

async function openChats(page: Page) {
  await page.waitForFunction(() => globalThis.pushStandIn?.badge > 0) // the log-in has settled
  await button(page, 'Chats').click()
  await page.getByRole('heading', { name: 'Chats' }).waitFor()
}

/**
 * Leaves the user on the list of chats, where an invitation will show up.
 */
async function ownCode(page: Page) {
  await openChats(page)
  await button(page, 'New Chat').click()
  const picture = await page.getByRole('img', { name: 'My QR Code' }).screenshot()
  await button(page, 'Cancel').click()
  return picture
}

async function openPush(page: Page, type: string) {
  // Only the newest notice is looked at, and only its type. If one of the same type may be there
  // already, the caller has to wait for the right one first.
  await page.waitForFunction(wanted => pushStandIn.notices.at(-1)?.type === wanted, type)
  await page.evaluate(() => pushStandIn.open())
}

const input = (page: Page) => page.getByPlaceholder('Enter your message...')
const bubble = (page: Page, side: 'own' | 'other', text: string) =>
  page.getByTestId(`${side}-message`).getByText(text, { exact: true })

async function say(page: Page, text: string) {
  await input(page).click() // not under the loading overlay of a push
  await input(page).fill(text)
  await button(page, 'Submit').click()
  // Returns once the message shows on the sender's side. The text must be new there, since a
  // locator that finds two elements fails.
  await bubble(page, 'own', text).waitFor()
}

/**
 * `naturalWidth` is 0 until the picture has really loaded, so an empty or broken image doesn't
 * pass.
 */
const seePhoto = (page: Page, side: 'own' | 'other') =>
  page.waitForFunction(
    id => document.querySelector<HTMLImageElement>(`[data-testid="${id}"] img`)?.naturalWidth,
    `${side}-message`,
  )

browserTest(
  'an IB and a client invite, approve and chat, and nothing is missing or in the wrong room',
  { user: carla },
  async ({ page: broker, sandbox }) => {
    const client = await join(ben, sandbox)
    const code = await ownCode(client)
    await openChats(broker)
    // Comes before the button, because a camera that is already running doesn't take up the new
    // picture.
    await showToCamera(broker, code)
    await button(broker, 'New Chat').click()
    await button(broker, /^Ben Okoro You have sent a chat invitation to Ben Okoro/).waitFor()
    // The camera goes on seeing the same code, frame after frame, yet just one invitation may go
    // out.
    assert.equal((await sandbox.requests('POST /api/crs/messenger')).length, 1)

    await openPush(client, 'MESSAGE_INVITE')
    await button(client, /^Carla Moreau Carla Moreau invited you/).click()
    await button(client, 'Approve').click()
    await openPush(broker, 'MESSAGE_APPROVE')
    await say(broker, 'Hello Ben')
    await bubble(client, 'other', 'Hello Ben').waitFor()
    await say(client, 'Hello Carla')
    await bubble(broker, 'other', 'Hello Carla').waitFor()
    for (const page of [client, broker])
      await pickPictures(page, () => button(page, 'Attachment').click(), { 'code.png': code })
    await Promise.all([client, broker].flatMap(page => [seePhoto(page, 'own'), seePhoto(page, 'other')]))

    // A push takes the IB to another room, in the middle of a sentence.
    await input(broker).fill('Only for Ben')
    await sandbox.order('/sandbox/chat/write', { roomId: rooms.alice, userId: 1, text: 'From Alice', count: 1 })
    await sandbox.order('/sandbox/push', { type: 'MESSAGE_SEND', id: `${rooms.alice}_1`, memberId: 3 })
    // `openPush` compares the type alone, and an earlier message may have left a notice of that
    // type. The id, made of room 31 and user 1, tells that this one has arrived.
    await broker.waitForFunction(() => pushStandIn.notices.at(-1)?.id === '31_1')
    await openPush(broker, 'MESSAGE_SEND')
    await bubble(broker, 'other', 'From Alice 1').waitFor()
    await broker.getByRole('heading', { name: 'Alice Tan' }).waitFor()
    // The unfinished sentence was meant for Ben; left in the field, it could be sent to Alice.
    assert.equal(await input(broker).inputValue(), '')
    assert.equal(
      await broker
        .getByTestId('conversation')
        .getByText(/^Hello/)
        .count(),
      0,
    )

    // The client is away while 40 messages come.
    await client.evaluate(() => openScreen('NOTI_CENTER'))
    await button(client, /^Promotions/).waitFor()
    await sandbox.order('/sandbox/chat/write', { roomId: rooms.created, userId: 3, text: 'Line', count: 40 })
    await button(client, 'Back').click()
    await bubble(client, 'other', 'Line 40').waitFor()
    await client.waitForRequest(/message\/33\?limit/) // the next poll: the pages before have come
    const lines = Array.from({ length: 40 }, (_, i) => `Line ${i + 1}`)
    // Comparing the whole list finds a line that is lost, doubled or out of order, above all where
    // separately loaded pages meet.
    assert.deepEqual(await readBack(client, 'Hello Ben'), ['Hello Ben', 'Hello Carla', 'photo', ...lines])

    await button(client, 'Back').click()
    await button(client, /^Carla Moreau .* Line 40$/).waitFor()
    // The room has just been read, so this filter must drop it from the list.
    await button(client, 'Unread').click()
    await button(client, /^Carla Moreau/).waitFor({ state: 'detached' })
    await client.close()
  },
)

browserTest(
  'a code is read from a picture, and the invitation can be rejected',
  { user: carla },
  async ({ page: broker, sandbox }) => {
    const client = await join(ben, sandbox)
    const code = await ownCode(client)
    await openChats(broker)
    const noCode = await broker.screenshot()
    // The camera starts together with the sheet. A picture without a code keeps it from finding
    // one before the gallery is used.
    await showToCamera(broker, noCode)
    await button(broker, 'New Chat').click()
    const pick = (picture: Buffer) =>
      pickPictures(broker, () => button(broker, 'Open Gallery').click(), { 'a.png': picture })
    await pick(noCode)
    await broker.getByText('No QR code found in the image').waitFor()
    // The failed try must leave the sheet open and ready for a second picture.
    await pick(code)
    await broker.getByText('Add chat successfully').waitFor()

    await button(client, /^Carla Moreau/).click()
    await button(client, 'Reject').click()
    await client.getByText(/^You cannot send messages/).waitFor()
    await button(broker, /^Ben Okoro/).click()
    // The rejection closes the room for both: the client who rejected and the broker who had
    // invited.
    await broker.getByText(/^You cannot send messages/).waitFor()
    await client.close()
  },
)

browserTest(
  'a reader who has scrolled back keeps the place, and the sheet of codes is pulled down',
  { user: alice },
  async ({ page, sandbox }) => {
    const write = (text: string, count: number) =>
      sandbox.order('/sandbox/chat/write', { roomId: rooms.alice, userId: 3, text, count })
    // Written before the chat opens, and long enough that the reader has to scroll back to reach
    // the older lines.
    await write('Old', 120)
    await openChats(page)
    await button(page, 'New Chat').click()
    await page.getByRole('img', { name: 'My QR Code' }).hover()
    await page.mouse.down()
    // The steps make a drag of several moves out of the jump, down the middle of a page that is
    // 390 wide.
    await page.mouse.move(195, 700, { steps: 10 })
    await page.mouse.up()
    await page.getByRole('dialog').waitFor({ state: 'detached' })

    await button(page, /^Carla Moreau/).click()
    await bubble(page, 'other', 'Old 120').waitFor()
    await readBack(page, 'Old 20')
    const read = bubble(page, 'other', 'Old 45')
    await read.scrollIntoViewIfNeeded()
    const top = async () => Math.round((await read.boundingBox())?.y ?? Number.NaN)
    const before = await top()
    // The wait starts together with the writing, so the request can't slip by unseen. It shows
    // that the app has noticed the new messages.
    await Promise.all([page.waitForRequest(/mark-as-read/), write('New', 5)])
    await page.waitForRequest(/message\/31\?limit/)
    // One more poll has gone out by now. The five new lines belong at the end, so the line being
    // read must not have moved by a pixel.
    assert.equal(await top(), before)
  },
)
