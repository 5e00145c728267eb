/*
 * Drives the log-in form inside its real stack, with a fake back end and fake biometrics. A log-in
 * here passes through a company lookup, the log-in request and then either the profile or the code
 * page, and the tests step in at each of these points. Several hold an answer back or take over
 * the clock, to check what happens when things overlap or take too long. Results are read from the
 * stores, the open route and the recorded requests.
 */
import { config } from '@/core/config'
import { authStore, systemContextStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { translator } from '@/i18n'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held, offerAccount } from '@/testing/account'
import { phone } from '@/testing/biometrics'
import { AuthStack } from '../authStack/AuthStack'
import { SelectCompany } from '../selectCompany/SelectCompany'

jest.mock('@/platform/biometrics', () => require('@/testing/biometrics'))

const LOGIN = 'POST /api/acs/login'
const SEND = 'POST /api/acs/otp/send'
const COMPANIES = 'GET /api/acs/user/company-list'
const one = [{ companyId: 10, companyName: 'Korvel Nexus' }]
const told = () => toastStore.getState().text
const type = (placeholder: string, text: string) => fireEvent.changeText(screen.getByPlaceholderText(placeholder), text)
const tokens = { accessToken: 'new', refreshToken: 'refresh' }
/**
 * Params go to the nested log-in screen, which fills its fields from them.
 */
const open = (params?: object) => renderScreen('AUTH', AuthStack, { screen: 'LOGIN_BY_OTP', params })

beforeEach(() => {
  offerAccount()
  // With one company there is nothing to choose, so a log-in goes straight on. Tests that need
  // another list set it afterwards.
  backEnd.on(COMPANIES, backEnd.data(one))
})

/**
 * The form opens on the code, so the password field has to be asked for first.
 */
async function openWithPassword() {
  open({ type: 'email', typeValue: 'Ann@korvel.test' })
  await press('Login with password')
  type('Password', 'Korvel1')
}

test('a log-in keeps its tokens, loads the account, returns to the profile and offers enrolment a second later', async () => {
  backEnd.on(LOGIN, backEnd.data({ ...tokens, emailVerified: true }))
  await openWithPassword()
  // `nextTick` and `setImmediate` stay real, so work queued through them goes on while the test
  // holds the timers.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  await press('Login')
  // The offer is due after a second: at 900 ms it must not be there, and 1000 ms later, at 1900,
  // it must.
  await act(() => jest.advanceTimersByTimeAsync(900))
  expect(backEnd.received(LOGIN)).toMatchObject([
    { companyId: 10, type: 'PASSWORD', identifier: 'EMAIL', email: 'Ann@korvel.test', phone: '', password: 'Korvel1' },
  ])
  expect(authStore.getState()).toMatchObject(tokens)
  expect(openRoute()).toMatchObject({ name: 'MAIN', params: { screen: 'PROFILE_BTM_TAB' } })
  expect(systemContextStore.getState().showBiometricsEnable).toBe(false)
  await act(() => jest.advanceTimersByTimeAsync(1000))
  expect(systemContextStore.getState().showBiometricsEnable).toBe(true)
  jest.useRealTimers()
})

test('a second after a log-in the enrolment of another client ends', async () => {
  phone.key = 'key'
  // User 8 is not the client who logs in below, so his enrolment must not outlive this log-in.
  const other = { userId: 8, companyId: 10, email: 'bob@korvel.test', mobile: '' }
  authStore.setState({ biometricsEnabled: true, biometricsIdentifier: other })
  backEnd.on(LOGIN, backEnd.data({ ...tokens, emailVerified: true }))
  await openWithPassword()
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  await press('Login')
  await act(() => jest.advanceTimersByTimeAsync(2000))
  jest.useRealTimers()
  expect(authStore.getState()).toMatchObject({ biometricsEnabled: false, biometricsIdentifier: undefined })
  // The key has to leave the phone along with the stored flags, and the same log-in does not offer
  // a new enrolment.
  expect([phone.key, systemContextStore.getState().showBiometricsEnable]).toEqual([undefined, false])
})

// Taken up in time, these would store tokens, open the code page and show a message, so each row
// guards a different effect.
test.each([
  { answer: backEnd.data({ ...tokens, emailVerified: true }), what: 'a log-in' },
  { answer: backEnd.data(tokens), what: 'a log-in of an unverified user' },
  { answer: backEnd.refusal('ACS-102'), what: 'a refusal' },
])('$what that comes after another log-in changes and tells nothing', async ({ answer }) => {
  const late = held(answer)
  backEnd.on(LOGIN, late.answer)
  await openWithPassword()
  fireEvent.press(screen.getByRole('button', { name: 'Login' }))
  await settle()
  await settle()
  expect(backEnd.received(LOGIN)).toHaveLength(1)
  act(() => authStore.getState().setAccessToken('of another log-in'))
  late.release()
  await settle()
  await settle()
  // 'refresh' here would mean that the late answer had been written over the newer log-in.
  expect(authStore.getState()).toMatchObject({ accessToken: 'of another log-in', refreshToken: undefined })
  expect(backEnd.calls('GET /api/cs/client/overview')).toEqual([])
  expect(openRoute()?.name).toBe('LOGIN_BY_OTP')
  expect(told()).toBe('')
  // Dropping the answer must still end the run, or the form would stay locked.
  expect(screen.getByRole('button', { name: 'Login' })).toBeEnabled()
})

test('whoever has verified neither contact goes on to the code page, and has no token yet', async () => {
  backEnd.on(LOGIN, backEnd.data({ ...tokens, emailVerified: false, mobileVerified: false }))
  await openWithPassword()
  await press('Login')
  // The tokens travel in the route's params and reach the store no earlier than the verification,
  // so the app does not take the user for logged in.
  expect(openRoute()).toMatchObject({
    name: 'OTP',
    params: {
      action: 'VERIFY',
      type: 'email',
      receiver: 'Ann@korvel.test',
      nonAppUser: true,
      companyId: 10,
      ...tokens,
    },
  })
  expect(authStore.getState().accessToken).toBeFalsy()
})

test('a user whom the back end does not know waits from the third time on', async () => {
  backEnd.on(SEND, backEnd.refusal('ACS-112'))
  open({ type: 'mobile', typeValue: '51234567', locationValue: '852' })
  const isWaiting = []
  const now = jest.spyOn(performance, 'now')
  for (let i = 0; i < 3; i++) {
    // The three presses fall at 0, 1000 and 2000 ms, far enough apart for each to count.
    now.mockReturnValue(i * 1000) // buttons take one press a second
    await press('Get Code')
    // Notes after each press whether the countdown shows; the first two refusals leave the button
    // free.
    isWaiting.push(!!screen.queryByText(/^Resend\(\d+\)$/))
  }
  now.mockRestore()
  expect(isWaiting).toEqual([false, false, true])
  // The area code 852 and the number 51234567 are joined by a hyphen, and the company comes from
  // the lookup.
  expect(backEnd.received(SEND)[0]).toMatchObject({
    action: 'auth',
    receiver: '852-51234567',
    receiverType: '2',
    checkExists: true,
    companyId: 10,
  })
})

// The lookup comes before the check of the address. An empty list therefore reports its own error,
// and the complaint about the address needs a company to be found. Neither case gets as far as the
// log-in.
test.each([
  { companies: [], message: /\(ACS-102\)$/ },
  { companies: one, message: 'Please enter a valid email address' },
])('an address that is none is looked up all the same: $message', async ({ companies, message }) => {
  backEnd.on(COMPANIES, backEnd.data(companies))
  open({ type: 'email', typeValue: 'ann@' })
  await press('Login')
  expect(told()).toMatch(message)
  expect(backEnd.calls(LOGIN)).toEqual([])
})

test('a second press while the company is looked up does nothing', async () => {
  const slow = held(backEnd.data(one))
  backEnd.on(COMPANIES, slow.answer)
  backEnd.on(LOGIN, backEnd.refusal('ACS-102'))
  await openWithPassword()
  fireEvent.press(screen.getByRole('button', { name: 'Login' }))
  await settle()
  type('Password', 'Korvel2')
  // The keyboard's Enter reaches the log-in without the button, so a disabled button alone would
  // not stop it.
  fireEvent(screen.getByPlaceholderText('Password'), 'submitEditing')
  slow.release()
  await settle()
  await settle()
  // One lookup and one log-in, with the password as it was at the first press: 'Korvel1', although
  // the field holds 'Korvel2' by then.
  expect([backEnd.calls(COMPANIES).length, backEnd.received(LOGIN)]).toMatchObject([1, [{ password: 'Korvel1' }]])
})

test('a log-in that is given up says so', async () => {
  // With the configured timeout at 60 seconds, the 30 that pass below cannot have reached it, so a
  // shorter limit must have ended the log-in.
  const patience = jest.replaceProperty(config, 'timeout', 60_000)
  backEnd.on(LOGIN, 'never')
  await openWithPassword()
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  fireEvent.press(screen.getByRole('button', { name: 'Login' }))
  await act(() => jest.advanceTimersByTimeAsync(30_000))
  jest.useRealTimers()
  patience.restore()
  expect(backEnd.calls(LOGIN)).toHaveLength(1)
  expect(told()).toMatch(/timeout/)
  expect(screen.getByRole('button', { name: 'Login' })).toBeEnabled()
})

test('the company list names what it goes back with', async () => {
  const onSelectCompany = jest.fn()
  const companyList = [...one, { companyId: 20, companyName: 'Korvel Prime' }]
  // React Navigation warns about params that cannot be serialised, such as functions.
  const warned = jest.spyOn(console, 'warn').mockImplementation(() => {}) // a handler among the parameters
  renderScreen('LOGIN_SELECT_COMPANY', SelectCompany, { companyList, onSelectCompany })
  warned.mockRestore()
  await press('Korvel Prime')
  // The handler gets the id alone, and once.
  expect(onSelectCompany.mock.calls).toEqual([[20]])
  expect(openRoute()?.name).toBe('MAIN')
})

test('Enter in the code field logs in, and the message of the try before goes', async () => {
  // The answers are used in order: the first try is refused, the second accepted.
  backEnd.on(LOGIN, backEnd.refusal('ACS-102'), backEnd.data({ ...tokens, emailVerified: true }))
  open({ type: 'email', typeValue: 'ann@korvel.test' })
  const enter = async (code: string) => {
    const field = screen.getByPlaceholderText(translator.t('register.inputOtp'))
    fireEvent.changeText(field, code)
    // Waiting for the handler's result lets one log-in finish before the next code is typed.
    await act(async () => void (await fireEvent(field, 'submitEditing')))
  }
  await enter('654321')
  expect(told()).toMatch(/^Login failed/)
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] }) // the offer to enrol would outlive the test
  await enter('123456')
  jest.useRealTimers()
  // A code travels in the same `password` field as a password would; `type` tells them apart.
  expect(backEnd.received(LOGIN)).toMatchObject([{ password: '654321' }, { type: 'OTP', password: '123456' }])
  expect([openRoute()?.name, told()]).toEqual(['MAIN', ''])
})
