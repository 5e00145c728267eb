/*
 * Tests the notification centre: the text and dot of a row, the opening of a listing, and the
 * banner that asks for push notifications. Each test starts with a push service that is there but
 * not allowed, and with a client who has read promotions 1 and 2; it then changes what it needs
 * before or after opening the screen.
 */
import { accountStageStore, appStore, systemContextStore } from '@/core/state'
import { storeData } from '@/core/storage'
import { pushStandIn } from '@/platform/pushStandIn'
import { act, appState, backEnd, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { NotificationCenter } from './NotificationCenter'

async function open() {
  renderScreen('NOTI_CENTER', NotificationCenter, undefined, ['NOTI_LISTING'])
  await settle()
}

beforeEach(async () => {
  Object.assign(pushStandIn, { isThere: true, isAllowed: false })
  // The storage key below ends in this id; with another one the read promotions would not be
  // found.
  accountStageStore.setState({ clientInfo: { id: 57 } })
  await storeData('PROMOTION_ID_LIST_57', '[1,2]')
})

// Two promotions are stored as read, so a total of 2 has no dot and a total of 3 has one. A
// summary without a list of promotions has the dot too, an empty list has none. A text missing in
// the chosen language shows as "--" and not in English.
test.each([
  { summary: undefined, text: '--', hasDot: true },
  { summary: {}, text: '--', hasDot: true },
  { summary: { promotions: [] }, text: '--', hasDot: false },
  { summary: { promotions: [{ total: 2, msgEn: 'Bonus', msgTc: '贈金' }] }, text: '贈金', hasDot: false },
  { summary: { promotions: [{ total: 3, msgEn: 'Bonus' }] }, text: '--', hasDot: true },
])('in review there is only the row of promotions: $summary', async ({ summary, text, hasDot }) => {
  systemContextStore.setState({ kvfr: true })
  appStore.setState({ locale: 'zh_tc' })
  accountStageStore.setState({ notiSummaryData: summary })
  await open()
  expect(screen.getByText(text)).toBeTruthy()
  expect(screen.queryAllByRole('img', { name: 'Unread' })).toHaveLength(Number(hasDot))
  expect(screen.queryByText('Announcements')).toBeNull()
})

test('a row opens its listing, sorted by creation, unless its first page fails', async () => {
  // The first was created at 23:00 UTC on 1 January, half an hour before the second, though its
  // text looks later. Comparing the texts, or the push times, would put 1 before 2 and fail the
  // test.
  const promotions = [
    { id: 1, createdAt: '2026-01-02T07:00:00+08:00', pushTime: '2026-02-01T00:00:00Z' },
    { id: 2, createdAt: '2026-01-01T23:30:00Z', pushTime: '2026-01-05T00:00:00Z' },
  ]
  // Only the promotions get an answer here, so the press on Announcements is the failing case: the
  // route stays and the loading ends.
  backEnd.on('GET /app/app-api/content/promotions', backEnd.data(promotions))
  await open()
  await press(/Announcements/)
  expect(openRoute()?.name).toBe('NOTI_CENTER')
  expect(systemContextStore.getState().globalLoading).toBe(false)
  await press(/Promotions/)
  expect(openRoute()?.params).toMatchObject({ promotionsData: [{ id: 2 }, { id: 1 }], readMessageIdData: [1, 2] })
})

test('where there is no push service nobody is asked to turn it on', async () => {
  pushStandIn.isThere = false
  await open()
  expect([screen.queryByText('Turn on'), screen.queryByRole('button', { name: 'Notifications' })]).toEqual([null, null])
})

test('the banner goes when the user comes back with the permission', async () => {
  await open()
  expect(screen.getByText('Turn on')).toBeTruthy()
  pushStandIn.isAllowed = true
  // Changing the permission alone tells the screen nothing; it looks again when the app becomes
  // active.
  act(() => appState.set('active'))
  await settle()
  expect(screen.queryByText('Turn on')).toBeNull()
})
