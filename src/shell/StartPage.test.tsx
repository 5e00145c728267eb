/*
 * Starts the whole app on a fake clock and checks when the start page makes way for the tabs, and
 * what may show before and after. The home page is replaced by a plain text and the start page by
 * an empty component that calls mockLeave when it is unmounted. Back end answers that are late or
 * never come set the pace, and each test moves the clock on by hand with pass.
 */
import { render } from '@testing-library/react-native'
import { Text } from 'react-native'
import { accountStageStore, systemContextStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, storeData } from '@/core/storage'
import { act, backEnd, press, screen } from '@/testing'
import { offerAccount } from '@/testing/account'
import { App } from './App'

const mockHome = () => <Text>welcome</Text>
// Jest lifts this call above the imports, so mockHome may not be set yet when the factory runs.
// The arrow function puts off reading it until the page is drawn.
jest.mock('@/content/homePage/HomePage', () => ({ HomePage: () => mockHome() }))
const mockLeave = jest.fn()
// The effect returns mockLeave as its cleanup, which React calls when the page is taken down.
jest.mock('./StartPage', () => ({ StartPage: () => require('react').useEffect(() => mockLeave, []) }))

// The fake clock comes last, so the awaited writes to storage still run on the real one.
beforeEach(async () => {
  backEnd.on('GET /app/app-api/app/domain', backEnd.data(['broker.test']))
  backEnd.on('GET /app/app-api/', { status: 200 })
  await storeData(ASYNC_STORAGE_KEY.DOMAIN, 'broker.test')
  await storeData(ASYNC_STORAGE_KEY.LOCALE, 'en')
  jest.useFakeTimers()
})
afterEach(() => jest.useRealTimers())

/** What comes up is drawn at the end of each step. */
async function pass(...steps: number[]) {
  for (const ms of steps) await act(() => jest.advanceTimersByTimeAsync(ms))
}
/**
 * A text beneath the cover is found only with isAnywhere, which tells what is drawn but hidden
 * from what isn't drawn at all.
 */
const isSeen = (text: string, isAnywhere = false) => !!screen.queryByText(text, { includeHiddenElements: isAnywhere })

test('stands for half a second, while the tabs come up beneath it unseen and unheard', async () => {
  backEnd.on('GET /app/app-api/app/vr', backEnd.data({ recommend: true }))
  render(<App />)
  // These steps add up to 499 ms, one short of the half second; the single millisecond further
  // down completes it.
  await pass(100, 100, 299)
  expect(isSeen('welcome', true)).toBe(true)
  expect([isSeen('welcome'), isSeen('New version discovered')]).toEqual([false, false])
  await pass(1)
  screen.getByText('New version discovered')
  await press('Cancel')
  screen.getByText('welcome')
})

test('waits for the user and his accounts, and 5 seconds for all else; a forced update then ends the app', async () => {
  await storeData(ASYNC_STORAGE_KEY.ACCESS_TOKEN, 'old')
  await storeData(ASYNC_STORAGE_KEY.REFRESH_TOKEN, 'refresh')
  offerAccount()
  backEnd.on('POST /mt4-gw/auth/gettoken', 'never')
  const after = (ms: number, data: unknown) => () =>
    new Promise<ReturnType<typeof backEnd.data>>(done => setTimeout(() => done(backEnd.data(data)), ms))
  backEnd.on('POST /api/acs/login', after(2000, { accessToken: 'new' }))
  backEnd.on('GET /api/as/app/client', 'never')
  backEnd.on('GET /api/ss/company/details/10', 'never')
  backEnd.on('GET /app/app-api/app/vr', after(12_000, { force: true }))
  render(<App />)
  // Some 2200 ms take in the login's answer. After 4600 more the page still stands, and the next
  // 500 make it 5100, past the limit of 5 seconds.
  await pass(100, 100, 2000, 4600)
  expect(isSeen('welcome')).toBe(false)
  await pass(500)
  expect(isSeen('welcome')).toBe(true)
  expect(accountStageStore.getState().clientInfo?.id).toBe(7)
  act(() => systemContextStore.setState({ warningAlert: { title: 'Sure?' } }))
  // The clock now stands at 12,300 ms, past the 12,000 that the version check takes. The warning
  // set just before must be gone, too.
  await pass(5000)
  screen.getByText('Important Update')
  expect([isSeen('welcome', true), isSeen('Sure?', true)]).toEqual([false, false])
})

test('leaves when the tabs are drawn, and tells only then that the accounts were refused', async () => {
  await storeData(ASYNC_STORAGE_KEY.ACCESS_TOKEN, 'old')
  await storeData(ASYNC_STORAGE_KEY.REFRESH_TOKEN, 'refresh')
  const late = (answer: ReturnType<typeof backEnd.data>) => () =>
    new Promise<typeof answer>(done => setTimeout(() => done(answer), 1000))
  backEnd.on('POST /api/acs/login', backEnd.data({ accessToken: 'new' }))
  backEnd.on('GET /api/cs/client/overview', late(backEnd.refusal('XX-999')))
  const seen: boolean[] = []
  // Notes what is in the tree at the moment the page leaves. A second leave would add two more
  // values and fail the comparison below.
  mockLeave.mockImplementation(() => seen.push(isSeen('welcome', true), isSeen('Operation failed', true)))
  render(<App />)
  await pass(100, 100, 1000)
  expect(seen).toEqual([true, false])
  screen.getByText(/^Operation failed/)
})
