import { render } from '@testing-library/react-native'
import { Text } from 'react-native'
import { ASYNC_STORAGE_KEY, storeData } from '@/core/storage'
import { act, backEnd, press, screen } from '@/testing'
import { App } from './App'

const mockHome = jest.fn()
jest.mock('@/content/homePage/HomePage', () => ({ HomePage: () => mockHome() }))

const version = { force: false, recommend: false, latestAppVer: '1.0.0', iosAppLink: '', aosAppLink: '', crypto: true }

beforeEach(() => {
  mockHome.mockImplementation(() => <Text>welcome</Text>)
  storeData(ASYNC_STORAGE_KEY.DOMAIN, 'broker.test')
  storeData(ASYNC_STORAGE_KEY.LOCALE, 'en')
  backEnd.on('GET /app/app-api/app/domain', backEnd.data(['broker.test']))
  backEnd.on('GET /app/app-api/', { status: 200 })
  backEnd.on('GET /app/app-api/app/vr', backEnd.data(version))
})

const find = (text: string) => screen.findByText(text, undefined, { timeout: 4000 })

test('a guest comes to the tabs', async () => {
  render(<App />)
  await find('welcome')
  for (const label of ['Home', 'Trade', 'Positions', 'Copy Trade', 'My']) screen.getByRole('button', { name: label })
  expect(screen.queryByText('Retry')).toBeNull()
})

test('without a back end there is another try, which leads into the app', async () => {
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

test.each([
  ['no answer' as const],
  [{ status: 500 }],
  [{ body: { status: 'error', data: { ...version, force: true } } }],
])('a version check that tells nothing holds nobody up', async answer => {
  backEnd.on('GET /app/app-api/app/vr', answer)
  render(<App />)
  await find('welcome')
})

test('a forced update lets no screen open', async () => {
  backEnd.on('GET /app/app-api/app/vr', backEnd.data({ ...version, force: true, recommend: true }))
  render(<App />)
  await find('Important Update')
  await press('Update Now')
  screen.getByText('Important Update')
  expect(screen.queryByText('welcome')).toBeNull()
  expect(screen.queryByText('Trade')).toBeNull()
})

test('after a failure while drawing, a retry starts anew', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {})
  mockHome.mockImplementation(() => {
    throw new Error('cannot draw')
  })
  render(<App />)
  await find('Retry')
  expect(screen.queryByText('Trade')).toBeNull()
  mockHome.mockImplementation(() => <Text>welcome again</Text>)
  await press('Retry')
  await find('welcome again')
  logged.mockRestore()
})
