/*
 * Runs the listing screen against a stubbed back end and checks what a client sees, what is
 * requested and what ends up in storage. The helpers open the screen, scroll it to its end or send
 * it a push, and each waits until things settle. Every test starts logged in as client 57 with 9
 * messages in total, which is why the storage keys end in 57 and the badge is counted down from 9.
 */
import { CommonActions } from '@react-navigation/native'
import { FlatList, Linking } from 'react-native'
import { type RouteParams, rootNavigationRef } from '@/core/routes'
import { setNoticeLoading } from '@/core/start/deepLink'
import { accountStageStore, appStore, authStore, systemContextStore } from '@/core/state'
import { getData, storeData } from '@/core/storage'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { NotificationListing } from './NotificationListing'

const ANNOUNCEMENTS = 'GET /app/app-api/content/announcements'
/**
 * The id is also the day in January 2026, so a higher id is a later message.
 */
const news = (id: number, title = `News ${id}`) => ({
  id,
  title,
  publishDate: new Date(Date.UTC(2026, 0, id)).toISOString(),
})
/**
 * Ids 30 down to 21: ten messages, newest first, which make exactly one full page.
 */
const firstPage = Array.from({ length: 10 }, (_, i) => news(30 - i))

const titles = () => (screen.UNSAFE_getByType(FlatList).props.data as { title: string }[]).map(({ title }) => title)
const dots = () => screen.queryAllByRole('img', { name: 'Unread' }).length

async function open(params: RouteParams['NOTI_LISTING']) {
  renderScreen('NOTI_LISTING', NotificationListing, params, ['WEBVIEW_PAGE'])
  await settle()
}
/**
 * An offset of 800 plus a window of 700 equals the content's 1500, so the list stands exactly at
 * its end.
 */
async function scrollToEnd() {
  const sizes = { contentSize: { height: 1500 }, layoutMeasurement: { height: 700 } }
  fireEvent.scroll(screen.getByTestId('inbox'), { nativeEvent: { ...sizes, contentOffset: { y: 800 } } })
  await settle()
}
/**
 * The loading flag goes up first, as after an opened notice. The last check then shows that the
 * listing takes it down again, whether its request succeeded or failed.
 */
async function reloadByPush() {
  setNoticeLoading(true)
  act(() => rootNavigationRef.dispatch(CommonActions.setParams({ forceReload: true })))
  await settle()
  expect(systemContextStore.getState().globalLoading).toBe(false)
}

beforeEach(() => {
  authStore.setState({ accessToken: 'token' })
  accountStageStore.setState({ clientInfo: { id: 57 }, inboxSummaryTotal: 9 })
})

test('pages are merged by instants and each message stays as first loaded, until a short page ends it', async () => {
  // With its offset this is 23:00 UTC on 20 January, one hour before News 21. Compared as text it
  // would sort after it, so its last place proves that instants are compared.
  const earlierByItsOffset = { id: 5, title: 'Early', publishDate: '2026-01-21T07:00:00+08:00' }
  // The first scroll is refused and the second asks for the same page again. Its three rows are
  // fewer than ten, so the third scroll sends nothing. 'Changed' repeats id 21 and is dropped in
  // favour of the row already held.
  backEnd.on(ANNOUNCEMENTS, backEnd.refusal('XX-1'), backEnd.data([earlierByItsOffset, news(21, 'Changed'), news(31)]))
  await open({ messageType: 'ANNOUNCEMENT', announcementsData: firstPage })
  for (let i = 0; i < 3; i++) await scrollToEnd()
  expect(backEnd.received(ANNOUNCEMENTS)).toMatchObject([{ offset: '10' }, { offset: '10' }])
  expect(titles()).toEqual(['News 31', ...firstPage.map(({ title }) => title), 'Early'])
})

test('a push about the other inbox shows that one', async () => {
  backEnd.on(ANNOUNCEMENTS, backEnd.data([news(31)]))
  await open({ messageType: 'PROMOTION', promotionsData: [{ id: 1, titleEn: 'Offer' }], readMessageIdData: [31] })
  // The changed message type gives the listing a new key, so it mounts afresh without the
  // promotion, and its announcements come from the request alone.
  act(() => rootNavigationRef.dispatch(CommonActions.setParams({ messageType: 'ANNOUNCEMENT', forceReload: true })))
  await settle()
  expect(titles()).toEqual(['News 31'])
  expect(screen.queryByText('Offer')).toBeNull()
})

test('a push starts the listing again; when that fails, the messages stay', async () => {
  // The first reload gets no answer and leaves the ten messages; the second replaces them with its
  // single row instead of merging. Both start from offset 0.
  backEnd.on(ANNOUNCEMENTS, 'no answer', backEnd.data([news(31)]))
  await open({ messageType: 'ANNOUNCEMENT', announcementsData: firstPage })
  await reloadByPush()
  expect(titles()).toHaveLength(10)
  await reloadByPush()
  expect(titles()).toEqual(['News 31'])
  expect(backEnd.received(ANNOUNCEMENTS)).toMatchObject([{ offset: '0' }, { offset: '0' }])
})

test('two quick presses are both stored, in their order, and the badge counts them', async () => {
  await storeData('PROMOTION_ID_LIST_57', '[30]')
  await storeData('ANNOUNCEMENT_ID_LIST_57', '[1,2]')
  // Six promotions of which 30 is already stored as read leave five dots.
  const promotionsData = [30, 29, 28, 27, 26, 25].map(id => ({ id, titleEn: `Offer ${id}` }))
  await open({ messageType: 'PROMOTION', promotionsData })
  expect(dots()).toBe(5)
  const cards = [/Offer 25/, /Offer 30/, /Offer 28/].map(name => screen.getByRole('button', { name }))
  // The presses share one act, so no render comes between them and each handler must build on what
  // the one before it marked. Waiting for all of them lets the storing finish before storage is
  // read.
  await act(async () => void (await Promise.all(cards.map(card => fireEvent.press(card)))))
  expect(await getData('PROMOTION_ID_LIST_57')).toBe('[30,25,28]')
  // Three promotions and two announcements are read, so 9 - 3 - 2 leaves 4. Pressing 30 again
  // added nothing.
  expect(accountStageStore.getState().accountBadge).toBe(4)
  expect(dots()).toBe(3)
})

test('while an announcement loads, nothing else can be opened or read; one that fails counts as read', async () => {
  // Holding the answer back keeps the request for 25 under way while the test presses another
  // card.
  const late = held(backEnd.data({ title: 'News 25', content: 'All of it' }))
  backEnd.on('GET /app/app-api/content/announcement/25', late.answer)
  await open({ messageType: 'ANNOUNCEMENT', announcementsData: firstPage })
  const card = (name: RegExp) => screen.getByRole('button', { name })
  fireEvent.press(card(/News 25/))
  await settle()
  expect(systemContextStore.getState().globalLoading).toBe(true)
  // This press must leave no trace: the open page is still News 25, and 28 is missing from the ids
  // stored at the end.
  fireEvent.press(card(/News 28/))
  late.release()
  await settle()
  expect(openRoute()).toMatchObject({ name: 'WEBVIEW_PAGE', params: { title: 'News 25' } })
  expect(systemContextStore.getState().globalLoading).toBe(false)

  act(() => rootNavigationRef.goBack())
  // An answer without data opens no page and raises an alert, yet 29 is stored, because marking as
  // read doesn't wait for the announcement.
  backEnd.on('GET /app/app-api/content/announcement/29', backEnd.data(null))
  await press(/News 29/)
  expect(openRoute()?.name).toBe('NOTI_LISTING')
  expect(screen.getByRole('alert')).toBeTruthy()
  expect(await getData('ANNOUNCEMENT_ID_LIST_57')).toBe('[25,29]')
})

test('an inbox without messages says so', async () => {
  await open({ messageType: 'PROMOTION', promotionsData: [] })
  expect(screen.getByText('No record found')).toBeTruthy()
})

test.each([
  {
    locale: 'th',
    title: 'Bonus',
    opened: { name: 'WEBVIEW_PAGE', params: { url: 'https://a.test/en', title: 'Bonus' } },
  },
  { locale: 'zh_cn', title: '赠金', opened: { name: 'NOTI_LISTING' } },
] as const)('a promotion is read in $locale, and opens its link if it has one', async ({ locale, title, opened }) => {
  // Thai falls back to the English fields and so finds a link. Simplified Chinese has its own
  // title but no link of its own, and the English link isn't borrowed: the press only marks the
  // message as read.
  appStore.setState({ locale })
  const promotion = { id: 1, titleEn: 'Bonus', titleSc: '赠金', linkUrlEn: 'https://a.test/en' }
  await open({ messageType: 'PROMOTION', promotionsData: [promotion] })
  await press(new RegExp(title))
  expect(await getData('PROMOTION_ID_LIST_57')).toBe('[1]')
  expect(openRoute()).toMatchObject(opened)
})

test("of the links in a promotion's text only web, mail and phone addresses open", async () => {
  const safe = ['https://a.test/', 'mailto:a@a.test', 'tel:+85212345678']
  const links = [...safe, 'javascript:alert(1)', 'intent://a#Intent;end', 'file:///etc/hosts']
  // The stub records the addresses and keeps the test from really opening them.
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  const descriptionEn = links.map(href => `<p><a href="${href}">link</a></p>`).join('')
  await open({ messageType: 'PROMOTION', promotionsData: [{ id: 1, descriptionEn }] })
  // All six links are drawn and pressed; the three with other schemes simply never reach openURL.
  const shown = screen.getAllByText('link')
  for (const link of shown) fireEvent.press(link)
  expect(shown).toHaveLength(6)
  expect(openURL.mock.calls.flat()).toEqual(safe)
})

test('a promotion whose texts are no texts takes no other one with it', async () => {
  // React throws when an object is rendered as text, so one such title could take down the whole
  // list. Two dots at the end show that this card keeps its place beside the sound one.
  const odd = { id: 1, titleEn: { text: 'Odd' }, descriptionEn: {}, linkUrlEn: true }
  backEnd.on('GET /app/app-api/content/promotions', backEnd.data([odd, { id: 2, titleEn: 'Gold' }]))
  await open({ messageType: 'PROMOTION', promotionsData: [] })
  await scrollToEnd()
  expect(screen.getByText('Gold')).toBeTruthy()
  expect(dots()).toBe(2)
})
