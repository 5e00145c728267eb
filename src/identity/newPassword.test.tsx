/*
 * Plays through the password reset when answers get lost, with a back end that accepts one
 * password at the log-in and gives a scripted series of answers to the reset. `open` already sends
 * 'Fresh1' once, so each test starts after its first press. What counts is how many log-ins follow
 * and which page is open at the end.
 */
import { backEnd, openRoute, press, renderScreen } from '@/testing'
import { pressAgain, told, type } from '@/testing/identity'
import { ResetPassword } from './resetPassword/ResetPassword'

const RESET = 'POST /api/acs/reset-password'
const LOGIN = 'POST /api/acs/login'
const params = { type: 'email', accessToken: 'proof', receiver: 'ann@korvel.test', companyId: 20 } as const
const used = backEnd.refusal('ACS-017', 401)

/** `holds` is the password that the back end knows by now. */
async function open({ holds, resets }: { holds: string; resets: Parameters<typeof backEnd.on>[1][] }) {
  backEnd.on(RESET, ...resets)
  backEnd.on(LOGIN, ({ body }) =>
    (body as { password: string }).password === holds
      ? backEnd.data({ accessToken: 'new' })
      : backEnd.refusal('ACS-102'),
  )
  backEnd.on('POST /api/acs/logout', backEnd.data(null))
  renderScreen('RESET_PASSWORD', ResetPassword, params, ['RESET_PASSWORD_SUCCESS'])
  await submit('Fresh1', press)
}
async function submit(password: string, pressButton = pressAgain) {
  type('Password', password)
  type('Confirm Password', password)
  await pressButton('Confirm')
}

test('while nobody answers, a new password is sent again and never tried at the log-in, which locks the user', async () => {
  // Four presses meet four answers: the one in `open`, then three from the loop. No refusal says
  // that the code is used up, so nothing calls for a log-in.
  await open({ holds: 'Old1', resets: ['no answer', 'no answer', 'no answer', { body: { status: 'success' } }] })
  for (const password of ['Fresh1', 'Fresher2', 'Fresh1']) await submit(password)
  expect(backEnd.calls(LOGIN)).toEqual([])
  expect(openRoute()?.name).toBe('RESET_PASSWORD_SUCCESS')
})

test('a password whose answer was lost is the new one when the code is used up and it logs in', async () => {
  await open({ holds: 'Fresh1', resets: ['no answer', used] })
  await submit('Fresh1')
  expect(backEnd.received(LOGIN)).toMatchObject([{ companyId: 20, email: 'ann@korvel.test', password: 'Fresh1' }])
  // The log-in served as a question, so its session is ended with the token that it gave.
  expect(backEnd.calls('POST /api/acs/logout')).toMatchObject([{ headers: { Authorization: 'Bearer new' } }])
  expect(openRoute()?.name).toBe('RESET_PASSWORD_SUCCESS')
})

test('a code that ran out before the password had changed is told, after one log-in for all presses', async () => {
  await open({ holds: 'Old1', resets: ['no answer', used] })
  // The first refusal leads to a log-in with 'Fresh1', which fails and takes that password out of
  // doubt. The two later presses find none left to try.
  for (const password of ['Fresh1', 'Fresh1', 'Fresher2']) await submit(password)
  expect(told()).toMatch(/\(ACS-017\)$/)
  expect(backEnd.calls(LOGIN)).toHaveLength(1)
  expect(openRoute()?.name).toBe('RESET_PASSWORD')
})

test('a corrected password doesn’t hide that the one before holds', async () => {
  await open({ holds: 'Fresh1', resets: ['no answer', 'no answer', used] })
  // 'Fresh1' and 'Fresher2' are both in doubt when the refusal comes. They are tried in the order
  // sent, so 'Fresh1' logs in first and differs from what is typed now.
  for (const password of ['Fresher2', 'Fresher2']) await submit(password)
  expect(told()).toMatch(/is already the one that you entered before/)
  expect(openRoute()?.name).toBe('RESET_PASSWORD')
  await submit('Fresh1')
  expect(openRoute()?.name).toBe('RESET_PASSWORD_SUCCESS')
})
