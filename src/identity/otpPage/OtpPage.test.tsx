/*
 * Opens the code page inside the real `AuthStack`, so that the pages it leads to can be checked by
 * route name and parameters. `open` waits until the first code has been asked for; after that the
 * tests type a code and press Next or Enter. The default answers let both requests succeed, and a
 * test replaces those that it wants to fail or to hold back.
 */
import { authStore } from '@/core/state'
import { backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held, offerAccount } from '@/testing/account'
import { runOn } from '@/testing/identity'
import { AuthStack } from '../authStack/AuthStack'

jest.mock('@/platform/biometrics', () => require('@/testing/biometrics'))

const SEND = 'POST /api/acs/otp/send'
const VERIFY = 'POST /api/acs/otp/verify'
const OVERVIEW = 'GET /api/cs/client/overview'
const byEmail = { type: 'email', receiver: 'ann@korvel.test', companyId: 20 }
/**
 * The parameters that a log-in with an unverified contact passes on, including its tokens.
 */
const unverified = { ...byEmail, action: 'VERIFY', nonAppUser: true, accessToken: 'new', refreshToken: 'refresh' }

async function open(params: object) {
  renderScreen('AUTH', AuthStack, { screen: 'OTP', params })
  await runOn() // the first code is asked for
}
const type = (code: string) => fireEvent.changeText(screen.getByLabelText('Verification code'), code)
const next = () => screen.getByRole('button', { name: 'Next' })

beforeEach(() => {
  offerAccount()
  backEnd.on(SEND, backEnd.data(null))
  backEnd.on(VERIFY, backEnd.data('proof'))
})

// The two actions share one request and differ in their goal: a reset takes the proof along as
// `accessToken`, while a registration passes on the receiver.
test.each([
  { params: { ...byEmail, action: 'RESET_PASSWORD' }, name: 'RESET_PASSWORD', leadsOn: { accessToken: 'proof' } },
  { params: { ...byEmail, action: 'VERIFY' }, name: 'PASSWORD_SETUP', leadsOn: { receiver: 'ann@korvel.test' } },
])('a code is sent at once, and the right one leads to $name', async ({ params, name, leadsOn }) => {
  await open(params)
  const { action } = params
  const request = { action, receiver: 'ann@korvel.test', companyId: 20 }
  expect(backEnd.received(SEND)).toMatchObject([{ ...request, receiverType: '1', checkExists: false }])
  type('12345')
  // Five digits are too few; the sixth enables the button.
  expect(next()).toBeDisabled()
  type('123456')
  await press('Next')
  expect(backEnd.received(VERIFY)).toMatchObject([{ ...request, otp: '123456' }])
  expect(openRoute()).toMatchObject({ name, params: { type: 'email', ...leadsOn } })
})

test('a refused code stays, and can be tried again', async () => {
  backEnd.on(VERIFY, backEnd.refusal('ACS-110', 400, { remainVerifyCount: 2 }))
  await open(unverified)
  type('654321')
  await press('Next')
  expect(screen.getByLabelText('Verification code')).toHaveProp('value', '654321')
  expect(next()).toBeEnabled()
  // A refused code must not let the tokens from the route into the store.
  expect(authStore.getState().accessToken).toBeFalsy()
})

test('both tokens of an unverified user are kept before his account is there: a new start needs them', async () => {
  // Holding the overview back opens a gap between storing the tokens and having the account, in
  // which the store can be looked at.
  const overview = held(backEnd.data({ liveAccounts: [{ accountCode: '210001', platformTypeCode: 'MT4' }] }))
  backEnd.on(OVERVIEW, overview.answer)
  await open(unverified)
  type('123456')
  fireEvent.press(next())
  // A fixed number of turns carries the check and the start of the load through, while the
  // overview stays unanswered.
  for (let i = 0; i < 4; i++) await settle()
  expect(backEnd.calls(OVERVIEW)).toHaveLength(1)
  expect(authStore.getState()).toMatchObject({ accessToken: 'new', refreshToken: 'refresh' })
  overview.release()
  for (let i = 0; i < 8; i++) await settle()
  expect(openRoute()?.name).toBe('MAIN')
})

test('Enter sends a whole code, and only once', async () => {
  backEnd.on(VERIFY, held(backEnd.data('proof')).answer)
  await open({ ...byEmail, action: 'VERIFY' })
  // '12345' is too short to be sent, the first '123456' goes out, and the second meets a check
  // that is still running because its answer is held.
  for (const code of ['12345', '123456', '123456']) {
    type(code)
    fireEvent(screen.getByLabelText('Verification code'), 'submitEditing')
    await settle()
  }
  expect(backEnd.received(VERIFY)).toMatchObject([{ otp: '123456' }])
})
