/*
 * Feeds push events by hand into useJPush inside a navigation container, and checks which screen
 * comes up, what the stores hold and what is asked of the back end. start replaces push.listen and
 * keeps the handler that the hook passes as send, so send can be used only after start. Notices
 * then wait until logIn has set token, client and settings flag. The last tests call the badge
 * functions directly, without rendering.
 */
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { render } from '@testing-library/react-native'
import { Platform } from 'react-native'
import { calculateBadge, setCurrentBadge } from '@/core/push/badge'
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, authStore, gatewayLinkStore, systemContextStore } from '@/core/state'
import { storeData } from '@/core/storage'
import { toastStore } from '@/core/toast'
import * as permissions from '@/platform/permissions'
import * as push from '@/platform/push'
import { act, appState, backEnd } from '@/testing'
import { useJPush } from './useJPush'

const Stack = createNativeStackNavigator()
const Blank = () => null
const names = ['MAIN', 'NOTI_LISTING', 'MESSAGE_CENTER', 'MESSAGE_DETAIL', 'NOTI_CENTER']
const SUMMARY = 'GET /app/app-api/content/noti-summary/7'
const PROMOTIONS = 'GET /app/app-api/content/promotions'
const permissionIsInited = jest.fn()
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const isLoading = () => systemContextStore.getState().globalLoading
const route = () => {
  const { name, params } = rootNavigationRef.getCurrentRoute() ?? {}
  return { name, params }
}

let send: (event: push.PushEvent) => void
function Pushed() {
  useJPush({ permissionIsInited })
  return null
}
/**
 * The screens in open lie over MAIN, and the index puts the last of them in front. Without
 * hasScreens there is no navigator, so rootNavigationRef isn't ready, as before the first screen
 * of a start.
 */
function app(open: { name: string; params?: object }[] = [], hasScreens = true) {
  const routes = [{ name: 'MAIN' }, ...open]
  return (
    <NavigationContainer ref={rootNavigationRef} initialState={{ index: routes.length - 1, routes } as never}>
      {hasScreens && (
        <Stack.Navigator>
          {names.map(name => (
            <Stack.Screen key={name} name={name} component={Blank} />
          ))}
        </Stack.Navigator>
      )}
      <Pushed />
    </NavigationContainer>
  )
}
function start(...given: Parameters<typeof app>) {
  jest.spyOn(push, 'listen').mockImplementation(handle => {
    send = handle
    return () => {}
  })
  return render(app(...given))
}
/**
 * The flag is set by hand, because no SystemProvider is rendered here that would register the
 * member and set it.
 */
const logIn = () =>
  act(() => {
    authStore.setState({ accessToken: 'token' })
    accountStageStore.setState({ clientInfo: { id: 7, companyId: 10 } })
    systemContextStore.setState({ isMemberSettingInit: true })
  })

beforeEach(() => {
  jest.useFakeTimers()
  permissionIsInited.mockClear()
  backEnd.on(SUMMARY, backEnd.data({ summary: [{ total: 5 }] }))
  backEnd.on(
    PROMOTIONS,
    backEnd.data([
      { id: 1, pushTime: '2026-01-01T00:00:00' },
      { id: 2, pushTime: '2026-02-01T00:00:00' },
    ]),
  )
})
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

const opened = (type: string, id?: string): push.PushEvent => ({
  notificationEventType: 'notificationOpened',
  extras: { type, id },
})
/**
 * The back end gives id 1 before id 2; the listing has to put the later pushTime first.
 */
const newest = [expect.objectContaining({ id: 2 }), expect.objectContaining({ id: 1 })]

// Of "123_45" parseInt reads 123 and stops at the underscore; an empty id gives NaN and leads to
// the message centre instead. A type without a case and a notice without extras leave the user on
// MAIN.
test.each([
  { event: opened('MESSAGE_SEND', '123_45'), to: { name: 'MESSAGE_DETAIL', params: { id: 123 } } },
  { event: opened('MESSAGE_APPROVE', ''), to: { name: 'MESSAGE_CENTER', params: undefined } },
  { event: opened('MESSAGE_INVITE'), to: { name: 'MESSAGE_CENTER', params: undefined } },
  { event: opened('MEMBER_MARGIN'), to: { name: 'MAIN', params: undefined } },
  { event: { notificationEventType: 'notificationOpened' } as const, to: { name: 'MAIN', params: undefined } },
  {
    event: opened('PROMOTION'),
    to: {
      name: 'NOTI_LISTING',
      params: { messageType: 'PROMOTION', promotionsData: newest, readMessageIdData: [1] },
    },
  },
])('an opened notice leads to what it is about: $event.extras.type', async ({ event, to }) => {
  await storeData('PROMOTION_ID_LIST_7', '[1]')
  start()
  logIn()
  act(() => send(event))
  // The overlay comes on within the handler itself, before any answer. Each row must also end it,
  // those that lead nowhere included, or it would go on covering the app.
  expect(isLoading()).toBe(true)
  await pass(100)
  expect(route()).toEqual(to)
  expect(isLoading()).toBe(false)
})

test('a notice that arrives brings the badge up to date, and covers no order form', async () => {
  start()
  logIn()
  act(() => send({ notificationEventType: 'notificationArrived', extras: { type: 'PROMOTION' } }))
  // Checked before time passes, since an overlay that went on and off again would no longer show
  // after the wait.
  expect(isLoading()).toBe(false)
  await pass(100)
  // No read ids are stored in this test, so the badge is the whole total of 5.
  expect(accountStageStore.getState().accountBadge).toBe(5)
  expect(route().name).toBe('MAIN')
})

test('a notice that arrives tells of no failure: the user might take it for that of an order', async () => {
  start()
  await logIn()
  backEnd.on(SUMMARY, 'no answer')
  act(() => send({ notificationEventType: 'notificationArrived' }))
  await pass(0)
  expect(backEnd.calls(SUMMARY)).toHaveLength(1)
  expect(toastStore.getState().text).toBe('')
})

test.each(['PROMOTION', 'ANNOUNCEMENT'])('an open listing of %ss comes back and loads anew', async messageType => {
  // The listing lies under another screen. popTo takes MESSAGE_CENTER away, which leaves two
  // routes, and merges the new params, so a listing of announcements turns to promotions. Loading
  // is left to the open listing, a blank here, hence no call for promotions.
  start([{ name: 'NOTI_LISTING', params: { messageType } }, { name: 'MESSAGE_CENTER' }])
  logIn()
  act(() => send(opened('PROMOTION')))
  await pass(100)
  expect(route()).toEqual({ name: 'NOTI_LISTING', params: { messageType: 'PROMOTION', forceReload: true } })
  expect(rootNavigationRef.getRootState()?.routes).toHaveLength(2)
  expect(backEnd.calls(PROMOTIONS)).toEqual([])
})

test('a notice waits for the log-in, and is dropped with the app', async () => {
  const { unmount } = start()
  act(() => send(opened('MESSAGE_INVITE')))
  // The handler puts itself off by a second at a time, and none of its tries may reach the back
  // end before the log-in.
  await pass(5000)
  expect(backEnd.calls()).toEqual([])
  logIn()
  await pass(1000)
  expect(route().name).toBe('MESSAGE_CENTER')
  act(() => systemContextStore.setState({ isMemberSettingInit: false }))
  act(() => send(opened('MESSAGE_INVITE')))
  // Unmounting has to clear the waiting timer; otherwise the log-in below would let the notice
  // through and make a second summary call.
  unmount()
  logIn()
  await pass(5000)
  expect(backEnd.calls(SUMMARY)).toHaveLength(1)
})

test('a notice leads nowhere once its reader has logged out', async () => {
  // The token changes while the summary is out, so the answer belongs to a reader who is gone. It
  // must open nothing, yet the overlay still has to end.
  backEnd.on(SUMMARY, () => {
    authStore.setState({ accessToken: 'of the next user' })
    return backEnd.data({})
  })
  start()
  logIn()
  act(() => send(opened('MESSAGE_SEND', '123_45')))
  await pass(100)
  expect([route().name, isLoading()]).toEqual(['MAIN', false])
})

test('a notice whose press started the app waits for the first screen', async () => {
  // The log-in alone isn't enough here: the notice is put off until the rerender brings the
  // screens, and the next try, at most a second later, gets through.
  const { rerender } = start([], false)
  logIn()
  act(() => send(opened('MESSAGE_INVITE')))
  await pass(5000)
  rerender(app())
  await pass(1000)
  expect(route().name).toBe('MESSAGE_CENTER')
})

test('a phone that got no push id at the start asks again on a return', async () => {
  const ask = jest.spyOn(push, 'registrationId').mockResolvedValueOnce(undefined).mockResolvedValue('device')
  start()
  // The start gets no id, the first return asks again and gets "device", and the second has no
  // reason to ask: two calls in all.
  for (const _ of [1, 2]) {
    await pass(100)
    act(() => appState.set('active'))
  }
  expect(systemContextStore.getState().jPushToken).toBe('device')
  expect(ask).toHaveBeenCalledTimes(2)
})

test('the permission is asked for once, when the trading link has decided', async () => {
  // The request fails, and permissionIsInited must be called all the same, so that whatever waits
  // for it goes on.
  const ask = jest.spyOn(permissions, 'requestNotices').mockRejectedValue(new Error('no service'))
  start()
  await pass(100)
  expect(ask).not.toHaveBeenCalled()
  for (const status of ['disconnect', 'pending', 'connected'] as const) {
    act(() => gatewayLinkStore.setState({ status }))
    await pass(100)
  }
  expect([ask.mock.calls.length, permissionIsInited.mock.calls.length]).toEqual([1, 1])
})

// Read ids of both kinds are taken off the total: 5 - 2 - 1 = 2. 1 - 3 stops at 0, a damaged list
// counts as empty, so 5 - 1 = 4, and without a client the badge is 0.
test.each([
  { total: 5, clientId: 7, read: '[1,2]', badge: 2 },
  { total: 1, clientId: 7, read: '[1,2]', badge: 0 },
  { total: 5, clientId: 7, read: '{"damaged', badge: 4 },
  { total: 5, clientId: undefined, read: '[1,2]', badge: 0 },
])('of $total messages $badge are unread', async ({ total, clientId, read, badge }) => {
  await storeData('PROMOTION_ID_LIST_7', read)
  await storeData('ANNOUNCEMENT_ID_LIST_7', '[9]')
  expect(await calculateBadge(total, clientId)).toBe(badge)
})

// Where notices aren't allowed, iOS gets no call at all, while Android has its count set to 0.
test.each([
  { OS: 'ios', isAllowed: true, shown: [[3]] },
  { OS: 'ios', isAllowed: false, shown: [] },
  { OS: 'android', isAllowed: false, shown: [[0]] },
] as const)(
  'the icon of $OS shows the count only when that is allowed ($isAllowed)',
  async ({ OS, isAllowed, shown }) => {
    jest.replaceProperty(Platform, 'OS', OS)
    jest.spyOn(permissions, 'mayNotify').mockResolvedValue(isAllowed)
    const setBadge = jest.spyOn(push, 'setBadge')
    await setCurrentBadge(3)
    expect(setBadge.mock.calls).toEqual(shown)
  },
)
