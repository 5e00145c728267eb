/*
 * Runs the log-in pop-up against a fake back end and a fake biometrics module. Each test starts
 * with an enrolled client and an open pop-up, acts on it, and then compares the stores, the
 * requests and the open route. The cases are the outcomes of a signed log-in, an answer that comes
 * too late, and Cancel.
 */
import { authStore, systemContextStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held, offerAccount } from '@/testing/account'
import { phone } from '@/testing/biometrics'
import { BiometricsLoginPopup } from './BiometricsLoginPopup'

// Jest lifts this call above the imports, so the factory has to load the fake by itself. `phone`
// comes from the same module, which lets a test steer what the pop-up gets.
jest.mock('@/platform/biometrics', () => require('@/testing/biometrics'))

const LOGIN = 'POST /api/acs/login'
const logIn = 'Log in with Face ID'
const success = backEnd.data({ accessToken: 'new', refreshToken: 'refresh' })
// As earlier versions have stored it, with the ids as texts.
const identifier = { userId: '7', companyId: '20', email: 'ann@korvel.test', mobile: '852-51234567' }
/**
 * A function, because the stores must be read after the action and not when the file loads.
 */
const seen = () => ({
  accessToken: authStore.getState().accessToken,
  isEnabled: authStore.getState().biometricsEnabled,
  isOpen: systemContextStore.getState().showBiometricsLogin,
  told: toastStore.getState().text,
})

beforeEach(() => {
  offerAccount({ companyId: 20 })
  phone.key = 'key'
  // The app is at company 10 and the enrolment at 20, so a request that took the wrong one would
  // show.
  authStore.setState({ companyId: '10', biometricsEnabled: true, biometricsIdentifier: identifier })
  systemContextStore.setState({ showBiometricsLogin: true })
})

async function open() {
  // TRADE_DETAIL is not among the tabs where a guest may stay, which the Cancel test relies on.
  renderScreen('TRADE_DETAIL', BiometricsLoginPopup as never, { symbol: 'EURUSD' })
  await settle()
  screen.getByText('ann@korvel.test')
}

// A refusal alone ends the enrolment. Without an answer or a signature the pop-up stays open and
// enabled, so the user can try again.
test.each([
  { what: 'accepted', answer: success, end: { accessToken: 'new', isEnabled: true, isOpen: false, told: '' } },
  {
    what: 'refused',
    answer: backEnd.refusal('ACS-128'),
    end: { isEnabled: false, isOpen: false, told: expect.stringContaining('(ACS-128)') },
  },
  {
    what: 'not answered',
    answer: 'no answer' as const,
    end: { isEnabled: true, isOpen: true, told: expect.stringMatching(/^System Error/) },
  },
  {
    what: 'never made',
    isPassed: false,
    answer: success,
    end: { isEnabled: true, isOpen: true, told: 'Face ID login failed' },
  },
])('a signature that is $what', async ({ answer, isPassed = true, end }) => {
  backEnd.on(LOGIN, answer)
  phone.isPassed = isPassed
  await open()
  await press(logIn)
  expect(seen()).toMatchObject(end)
  // The enrolled company, not the one that the app is at.
  const signed = { companyId: 20, userId: 7, type: 'BIOMETRICS', password: '20;7 signed by key' }
  // The stored texts '20' and '7' are signed as '20;7' but sent as numbers. For an unsigned try
  // the empty array demands that no request went out.
  expect(backEnd.received(LOGIN)).toMatchObject(isPassed ? [signed] : [])
  expect(openRoute()?.name).toBe(end.accessToken ? 'MAIN' : 'TRADE_DETAIL')
})

test.each([
  { what: 'success', answer: success },
  { what: 'refusal', answer: backEnd.refusal('ACS-128') },
])('a $what that comes after another log-in changes nothing', async ({ answer }) => {
  const late = held(answer)
  backEnd.on(LOGIN, late.answer)
  await open()
  fireEvent.press(screen.getByRole('button', { name: logIn }))
  await settle()
  await settle()
  expect(backEnd.calls(LOGIN)).toHaveLength(1)
  // The token changes while the request is still held back, so the answer belongs to a log-in that
  // no longer counts.
  act(() => authStore.getState().setAccessToken('of another log-in'))
  late.release()
  await settle()
  await settle()
  // A success taken up here would close the pop-up, and a refusal would also end the enrolment.
  expect(seen()).toEqual({ accessToken: 'of another log-in', isEnabled: true, isOpen: true, told: '' })
  expect(backEnd.calls('GET /api/cs/client/overview')).toEqual([])
})

test('whoever cancels leaves a screen that is for clients', async () => {
  await open()
  jest.useFakeTimers()
  await press('Cancel')
  // Matches the sheet's fade of 300 ms; the cancel handler does not run before that.
  await act(() => jest.advanceTimersByTimeAsync(300))
  jest.useRealTimers()
  expect(seen().isOpen).toBe(false)
  expect(openRoute()).toMatchObject({ name: 'MAIN', params: { screen: 'PROFILE_BTM_TAB' } })
})
