/*
 * Opens the code page with a contact on file, enters codes and checks which screen follows and
 * with what params. The verify answers are set per test, since they decide whether the page is
 * left.
 */
import { backEnd, openRoute, press, renderScreen, settle } from '@/testing'
import { ann, logInClient, told, type } from '@/testing/identity'
import { UpdateOtpPage } from './UpdateOtpPage'

const SEND = 'POST /api/acs/otp/send'

test.each([
  { updateType: 'password', name: 'UPDATE_PASSWORD', params: { token: 'proof' } },
  { updateType: 'bindCryptoWallet', name: 'BIND_CRYPTO_WALLET', params: undefined },
] as const)('the right code leads to $name, a wrong one nowhere', async ({ updateType, name, params }) => {
  logInClient(ann)
  backEnd.on(SEND, backEnd.data(null))
  // The answers are used in turn: the first code is refused, the second accepted.
  backEnd.on('POST /api/acs/otp/verify', backEnd.refusal('ACS-110'), backEnd.data('proof'))
  const request = { action: 'VERIFY', receiver: '852-51234567' } as const
  renderScreen('UPDATE_OTP_PAGE', UpdateOtpPage, { ...request, type: 'mobile', updateType }, [name])
  // No test presses a button for the first code; the page asks for it on opening, and this lets
  // that request finish.
  await settle()
  type('Verification code', '654321')
  await press('Next')
  expect(openRoute()?.name).toBe('UPDATE_OTP_PAGE')
  type('Verification code', '123456')
  await press('Next')
  expect(openRoute()).toMatchObject({ name, params })
  // One entry in all: a wrong code doesn't have another one sent.
  expect(backEnd.received(SEND)).toMatchObject([{ ...request, receiverType: '2' }])
})

test('a checked code that brings no token leads to no form that could never be sent', async () => {
  logInClient(ann)
  backEnd.on(SEND, backEnd.data(null))
  // The check succeeds but has no token, which UPDATE_PASSWORD would need to hand on to the
  // password change.
  backEnd.on('POST /api/acs/otp/verify', backEnd.data(null))
  const params = {
    action: 'RESET_PASSWORD',
    receiver: 'ann@korvel.test',
    type: 'email',
    updateType: 'password',
  } as const
  renderScreen('UPDATE_OTP_PAGE', UpdateOtpPage, params, ['UPDATE_PASSWORD'])
  await settle()
  type('Verification code', '123456')
  await press('Next')
  expect(openRoute()?.name).toBe('UPDATE_OTP_PAGE')
  expect(told()).toMatch(/^System Error/)
})
