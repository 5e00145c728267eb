import { authStore } from '@/core/state'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held, offerAccount } from '@/testing/account'
import { runOn } from '@/testing/identity'
import { AuthStack } from '../authStack/AuthStack'

jest.mock('@/platform/biometrics', () => require('@/testing/biometrics'))

const SEND = 'POST /api/acs/otp/send'
const VERIFY = 'POST /api/acs/otp/verify'
const OVERVIEW = 'GET /api/cs/client/overview'
const byEmail = { type: 'email', receiver: 'ann@korvel.test', companyId: 20 }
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

test.each([
  { params: { ...byEmail, action: 'RESET_PASSWORD' }, name: 'RESET_PASSWORD', leadsOn: { accessToken: 'proof' } },
  { params: { ...byEmail, action: 'VERIFY' }, name: 'PASSWORD_SETUP', leadsOn: { receiver: 'ann@korvel.test' } },
])('a code is sent at once, and the right one leads to $name', async ({ params, name, leadsOn }) => {
  await open(params)
  const { action } = params
  const request = { action, receiver: 'ann@korvel.test', companyId: 20 }
  expect(backEnd.received(SEND)).toMatchObject([{ ...request, receiverType: '1', checkExists: false }])
  type('12345')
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
  expect(authStore.getState().accessToken).toBeFalsy()
})

test.each([
  {
    what: 'is kept once the account is there',
    meanwhile: undefined,
    end: { accessToken: 'new', refreshToken: 'refresh' },
  },
  { what: 'goes with a log-out meanwhile', meanwhile: '', end: { accessToken: '', refreshToken: undefined } },
  { what: 'gives way to another log-in', meanwhile: 'other', end: { accessToken: 'other', refreshToken: undefined } },
])('the refresh token of an unverified user $what', async ({ meanwhile, end }) => {
  const overview = held(backEnd.data({ liveAccounts: [{ accountCode: '210001', platformTypeCode: 'MT4' }] }))
  backEnd.on(OVERVIEW, overview.answer)
  await open(unverified)
  type('123456')
  fireEvent.press(next())
  for (let i = 0; i < 4; i++) await settle()
  expect(backEnd.calls(OVERVIEW)).toHaveLength(1)
  expect(authStore.getState()).toMatchObject({ accessToken: 'new', refreshToken: undefined })
  if (meanwhile !== undefined) act(() => authStore.getState().setAccessToken(meanwhile))
  overview.release()
  for (let i = 0; i < 8; i++) await settle()
  expect(authStore.getState()).toMatchObject(end)
  expect(openRoute()?.name).toBe(meanwhile === undefined ? 'MAIN' : 'OTP')
})

test('Enter sends a whole code, and only once', async () => {
  backEnd.on(VERIFY, held(backEnd.data('proof')).answer)
  await open({ ...byEmail, action: 'VERIFY' })
  for (const code of ['12345', '123456', '123456']) {
    type(code)
    fireEvent(screen.getByLabelText('Verification code'), 'submitEditing')
    await settle()
  }
  expect(backEnd.received(VERIFY)).toMatchObject([{ otp: '123456' }])
})
