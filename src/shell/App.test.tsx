/*
 * Starts the whole app against a scripted back end and checks what the start lets through: guests,
 * failed connections, version answers, forced updates and a crash while drawing. Only the home
 * page is replaced, by the word 'welcome', which therefore tells that the navigator has been
 * drawn. The shared setup describes a start in which everything succeeds, and a test overrides the
 * one answer it is about before it renders.
 */
import { render, waitFor } from '@testing-library/react-native'
import { Linking, Text } from 'react-native'
import { config } from '@/core/config'
import { systemContextStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import * as device from '@/platform/device'
import { act, appState, backEnd, gateway, press, screen, settle } from '@/testing'
import { App } from './App'

/**
 * Jest lifts the mock above the imports and lets its factory use outer names only if they start
 * with `mock`. The arrow inside the factory delays reading this constant until the page is drawn,
 * when it has its value.
 */
const mockHome = () => <Text>welcome</Text>
jest.mock('@/content/homePage/HomePage', () => ({ HomePage: () => mockHome() }))

/**
 * An answer that asks for no update; the tests spread it and change single fields.
 */
const version = { force: false, recommend: false, latestAppVer: '1.0.0', iosAppLink: '', aosAppLink: '', crypto: true }

beforeEach(() => {
  storeData(ASYNC_STORAGE_KEY.DOMAIN, 'broker.test')
  // The tests find buttons and messages by their English texts, so the language is fixed.
  storeData(ASYNC_STORAGE_KEY.LOCALE, 'en')
  backEnd.on('GET /app/app-api/app/domain', backEnd.data(['broker.test']))
  backEnd.on('GET /app/app-api/', { status: 200 })
  backEnd.on('GET /app/app-api/app/vr', backEnd.data(version))
})

/**
 * Waits longer than the library's default of one second, because the start takes several steps and
 * the start page alone stands for at least half a second.
 */
const find = (text: string) => screen.findByText(text, undefined, { timeout: 4000 })

test('a guest comes to the tabs', async () => {
  render(<App />)
  await find('welcome')
  for (const label of ['Home', 'Trade', 'Positions', 'Copy Trade', 'My']) screen.getByRole('button', { name: label })
  expect(screen.queryByText('Retry')).toBeNull()
})

test('without a back end there is another try, which leads into the app', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  // The answers are used in order: the start and the first Retry meet a failure, the second Retry
  // gets the 200.
  backEnd.on('GET /app/app-api/', 'no answer', 'no answer', { status: 200 })
  render(<App />)
  await find('Connection issue detected, please contact customer support')
  screen.getByText('Contact Support')
  await press('Retry')
  screen.getByText('Connection issue detected, please contact customer support')
  await act(() => new Promise(done => setTimeout(done, 1000)))
  await press('Retry')
  await find('welcome')
  expect(screen.queryByText('Retry')).toBeNull()
})

// None of these may lock the app or stop the start. The third says `force: true`, but within an
// answer whose status is an error, so it doesn't count; the fourth succeeds with fields of the
// wrong types.
test.each([
  ['no answer' as const],
  [{ status: 500 }],
  [{ body: { status: 'error', data: { ...version, force: true } } }],
  [{ body: { status: 200, data: { force: 'odd', recommend: {}, latestAppVer: 7 } } }],
])('a version check that tells nothing holds nobody up', async answer => {
  backEnd.on('GET /app/app-api/app/vr', answer)
  render(<App />)
  await find('welcome')
})

test('a forced update lets no screen open', async () => {
  const iosAppLink = 'itms-apps://apps.apple.com/app/id1'
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  // Even when the system denies that it can open the link, the press has to try it.
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(false)
  backEnd.on('GET /app/app-api/app/vr', backEnd.data({ ...version, force: true, recommend: true, iosAppLink }))
  render(<App />)
  await find('Important Update')
  await press('Update Now')
  expect(open).toHaveBeenCalledWith(iosAppLink)
  // Going to the store doesn't lift the lock: the notice stays, and neither page nor tabs are
  // drawn.
  screen.getByText('Important Update')
  expect(screen.queryByText('welcome')).toBeNull()
  expect(screen.queryByText('Trade')).toBeNull()
})

test('nor does an invitation get past a forced update, whatever a second check would say', async () => {
  // Set before rendering, so that the listeners registered during the start are recorded and can
  // be called by hand below.
  const listen = jest.spyOn(Linking, 'addEventListener')
  const forced = backEnd.data({ ...version, force: true })
  // A second check would get an answer without force. The lock has to hold regardless.
  backEnd.on('GET /app/app-api/app/vr', forced, backEnd.data({ ...version, recommend: true }))
  render(<App />)
  await find('Important Update')
  act(() => {
    for (const [, handle] of listen.mock.calls) handle({ url: 'https://korvel.test/join?token=IB77' })
  })
  await settle()
  await settle()
  screen.getByText('Important Update')
  // The link's token would be kept in storage if the invitation had been taken up.
  expect(await getData(ASYNC_STORAGE_KEY.IB_REGISTER_TOKEN)).toBeUndefined()
})

function Broken(): never {
  throw new Error('This cannot be drawn')
}

test('a failure while drawing ends all that ran, and a retry starts anew', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  // With a demo account configured, a guest has a socket too, which the test can watch being
  // closed and opened again.
  jest.replaceProperty(config, 'SOCKET_DEMO_ACCOUNT', '900001')
  const mt4Accounts = [{ accessToken: 'trade token', account: '900001', gwDomain: '', gwContextPath: '' }]
  backEnd.on('POST /mt4-gw-demo/auth/gettoken', { body: { mt4Accounts } })
  render(<App />)
  await find('welcome')
  // One entry for each socket made so far, true while it is open (a `readyState` of 1). Closed
  // ones stay in the list, so [false, true] at the end means that the old one is closed and a new
  // one is up.
  const isUp = () => gateway.sockets().map(({ readyState }) => readyState === 1)
  await waitFor(() => expect(isUp()).toEqual([true]))

  // The alert is kept in a store outside the tree. Unless the retry resets the stores, the same
  // title would be drawn again and fail again.
  const unreadable = { title: (<Broken />) as never, confirmBtnText: '' }
  act(() => systemContextStore.getState().setSystemAlert(unreadable))
  await find('Retry')
  expect(screen.queryByText('welcome')).toBeNull()
  expect(isUp()).toEqual([false])
  // Coming back from the background must not reopen a socket whose tree is gone.
  appState.set('background')
  appState.set('active')
  await act(() => new Promise(done => setTimeout(done, 50)))
  expect(isUp()).toEqual([false])

  await press('Retry')
  // The retry mounts a new tree that passes all gates again, so the home page can't be there at
  // once.
  expect(screen.queryByText('welcome')).toBeNull()
  await find('welcome')
  await waitFor(() => expect(isUp()).toEqual([false, true]))
})

// Parts are compared as numbers: 3.10.0 is above 3.9.0, though as text it would sort below. The
// flag is true only for an installed version above the published one; an equal one, a lower one
// and an unreadable 'soon' give false.
test.each([
  { installed: '3.10.0', latestAppVer: '3.9.0', kvfr: true },
  { installed: '3.4.9', latestAppVer: '3.4.9', kvfr: false },
  { installed: '3.4.9', latestAppVer: '3.5.0', kvfr: false },
  { installed: '3.4.9', latestAppVer: 'soon', kvfr: false },
])('$installed is under review while $latestAppVer is published: $kvfr', async ({ installed, latestAppVer, kvfr }) => {
  jest.replaceProperty(device, 'appVersion', installed)
  backEnd.on('GET /app/app-api/app/vr', backEnd.data({ ...version, latestAppVer }))
  render(<App />)
  await find('welcome')
  expect(systemContextStore.getState()).toMatchObject({ kvfr, crypto: true })
  // Comparing the whole list also proves that the version was asked for just once.
  expect(backEnd.received('GET /app/app-api/app/vr')).toEqual([{ appVer: installed, store: 'false' }])
})
