// The whole app as a phone runs it, against a real sandbox. The tests go on from one another.
import { format } from 'node:util'
import AsyncStorage from '@react-native-async-storage/async-storage'
import { CommonActions } from '@react-navigation/native'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native/pure'
import { AppRegistry, NativeModules, Platform } from 'react-native'
import { errorLog } from '@/core/http/errorLog'
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, authStore, tradeRelatedStore } from '@/core/state'
import { trackingClass } from '@/core/tracking'
import { stops } from '../../../e2e/stops'
import { byUser, openStop, readerOf } from '../../../e2e/stops/walk'

declare const host: { fetch: typeof fetch; url: string }
type Book = { positions: { roundLot: number }[] }

jest.setTimeout(240_000)
const long = { timeout: 30_000 }
const read = readerOf(host.fetch, host.url, () => authStore.getState().accessToken ?? '')
const pause = (ms: number) => act(() => new Promise<void>(done => setTimeout(done, ms)))

/** An iPhone has no role for a tab. */
const tab = Platform.OS === 'ios' ? 'button' : 'tab'

async function press(name: string | RegExp, role: 'button' | 'tab' = 'button') {
  const found = (await screen.findAllByRole(role, { name }, long)).at(-1)
  if (found) fireEvent.press(found)
}
const open = (name: string, params?: object) =>
  act(async () => rootNavigationRef.dispatch(CommonActions.navigate(name, params, { pop: true })))

/** Of the test runner and of libraries. Routes may carry functions, since the app stores no navigation state. */
const foreign = /act\(\.\.\.\)|a view of TabBarIcon|Non-serializable values were found in the navigation/
const complaints = new Set<string>()
for (const level of ['warn', 'error'] as const)
  jest.spyOn(console, level).mockImplementation((...parts) => {
    const text = format(...parts)
    if (!foreign.test(text)) complaints.add(`${level}: ${text.slice(0, 600)}`)
  })
jest.spyOn(console, 'log').mockImplementation(() => {})

type Drawn = string | null | Drawn[] | { type: string; children: Drawn }
/** A phone refuses a text that stands in anything but a Text. */
function strayTexts(node: Drawn, isInText = false): string[] {
  if (Array.isArray(node)) return node.flatMap(each => strayTexts(each, isInText))
  if (typeof node === 'string') return isInText ? [] : [node]
  return node ? strayTexts(node.children, isInText || /Text|TSpan/.test(node.type)) : []
}

/** How many calls the sandbox has had; the screen has its data when no more come. */
async function untilQuiet() {
  for (let before = -1, round = 0; round < 20; round += 1) {
    await pause(150)
    const { length } = await read<unknown[]>('/sandbox/log')
    if (length === before) return
    before = length
  }
}

async function becomeGuest() {
  if (!authStore.getState().accessToken) return
  act(() => authStore.getState().setNeedForceLogout({ value: true }))
  await waitFor(() => expect(authStore.getState().accessToken).toBe(''), long)
  await untilQuiet()
}

async function logIn(email: string) {
  await open('MAIN')
  await open('AUTH')
  await press('Email', tab)
  fireEvent.changeText(screen.getByPlaceholderText('Email'), email)
  if (!screen.queryByPlaceholderText('Password')) await press('Login with password')
  fireEvent.changeText(screen.getByPlaceholderText('Password'), 'Korvel1')
  await press('Login')
  await waitFor(() => expect(rootNavigationRef.getRootState()?.routes).toHaveLength(1), long)
  await waitFor(() => expect(accountStageStore.getState().clientInfo).toBeTruthy(), long)
}

afterEach(async () => {
  const found = [...complaints]
  complaints.clear()
  expect(found).toEqual([])
  expect(await read('/sandbox/wrong-calls')).toEqual([])
})
afterAll(() => {
  screen.unmount()
  errorLog.stopTracking()
  trackingClass.stopTracking()
})

test('the app starts, and a guest is asked to log in', async () => {
  await host.fetch(`${host.url}/sandbox/content`, { method: 'POST', body: JSON.stringify({ popup: false }) })
  const register = jest.spyOn(AppRegistry, 'registerComponent')
  require('../../../index')
  const App = register.mock.calls.find(([name]) => name === 'Quillmark')?.[1]()
  if (!App) throw new Error('The native hosts find no app under its name')
  render(<App />)
  await press('Trade', tab)
  await screen.findByText(/^Please log ?in to trade/, {}, long)
  await press('Login')
})

test('a client logs in, sees prices and places an order', async () => {
  await logIn('alice@korvel.test')
  expect(await AsyncStorage.getItem('ACCESS_TOKEN')).toMatch(/^sealed:/)
  await open('MAIN', { screen: 'TRADE_BTM_TAB' })
  await screen.findAllByText(/^EURUSD/, {}, long)

  const before = await read<Book>('/sandbox/gateway/book/210001')
  await open('PLACE_ORDER', { symbol: 'EURUSD-', orderType: 'market', selectedAction: 'ask' })
  const [lot] = await screen.findAllByLabelText('Lot Size (Lots)', {}, long)
  if (lot) fireEvent.changeText(lot, '0,12')
  const button = () => screen.getAllByRole('button', { name: 'Place Order' })[0]
  await waitFor(() => expect(button()?.props.accessibilityState.disabled).toBe(false), long)
  await untilQuiet()
  fireEvent.press(button() as never)
  await screen.findByText('Order placed successfully.', {}, long)
  const after = await read<Book>('/sandbox/gateway/book/210001')
  expect(after.positions.slice(before.positions.length)).toMatchObject([{ roundLot: 0.12 }])
})

test('the error log arrives, crash reports hold no token, and no advertising starts without its id', async () => {
  await errorLog.addErrorLog({ type: 'crm', addition: 'from the phone' })
  await errorLog.sendLogFile()
  expect(await read('/sandbox/log?call=POST /app/app-api/app/error-log')).not.toEqual([])

  const crumbs = JSON.stringify(require('@sentry/react-native').getIsolationScope().getScopeData().breadcrumbs)
  expect(crumbs).toContain('/info?Authorization=')
  expect(crumbs).not.toContain(tradeRelatedStore.getState().tradeToken)
  expect(NativeModules.FBSettings.initializeSDK).not.toHaveBeenCalled()
})

describe.each(byUser(stops))('as %s', (user, own) => {
  test('the tabs open', async () => {
    await becomeGuest()
    if (user !== 'a guest') await logIn(user)
    await untilQuiet()
  })

  test.each(own.map(stop => [stop.name, stop] as const))('%s opens', async (name, stop) => {
    await open('MAIN')
    await openStop(stop, read, async (route, params) => {
      await open(route, params)
      await untilQuiet()
    })
    // The page that stands in for a crashed app has no routes.
    expect(JSON.stringify(rootNavigationRef.getRootState())).toContain(`"${name}"`)
    expect(strayTexts(screen.toJSON() as Drawn)).toEqual([])
  })
})
