/*
 * Covers the two ends of a password reset against a fake back end: asking for a code, and setting
 * the new password. The first tests check how the answer to the company lookup decides the params
 * of the code page. The second ones check which token the new password is sent with and where the
 * answer leads.
 */
import { config } from '@/core/config'
import { backEnd, fireEvent, openRoute, press, renderScreen, screen } from '@/testing'
import { button, told, type } from '@/testing/identity'
import { ResetPassword } from '../resetPassword/ResetPassword'
import { ForgotPassword } from './ForgotPassword'

const COMPANIES = 'GET /api/acs/user/company-list'
const RESET = 'POST /api/acs/reset-password'
const code = { type: 'email', action: 'RESET_PASSWORD', receiver: 'Ann@korvel.test' }

// A failed lookup still goes on, with the configured company, and shows its error. An empty list
// goes nowhere.
test.each([
  { what: 'one company', answer: backEnd.data([{ companyId: 20 }]), params: { ...code, companyId: 20 }, message: /^$/ },
  { what: 'no company', answer: backEnd.data([]), params: undefined, message: /\(ACS-102\)$/ },
  {
    what: 'a failed company list',
    answer: backEnd.refusal('ACS-000'),
    params: { ...code, companyId: config.COMPANY_ID },
    message: /\(ACS-000\)$/,
  },
])('a reset with $what', async ({ answer, params, message }) => {
  backEnd.on(COMPANIES, answer)
  renderScreen('FORGOT_PASSWORD', ForgotPassword, undefined, ['OTP'])
  // The form starts with the mobile number, so the e-mail field needs its tab first.
  fireEvent.press(screen.getByRole('tab', { name: 'Email' }))
  type('Please enter your email', 'Ann@korvel.test')
  await press('Get code')
  // The lookup gets the address in small letters, while the code page gets it as it was typed.
  expect(backEnd.received(COMPANIES)).toEqual([{ lang: 'en-US', email: 'ann@korvel.test' }])
  expect(openRoute()?.params).toEqual(params)
  expect(told() ?? '').toMatch(message)
})

test.each([
  { status: 'success', name: 'RESET_PASSWORD_SUCCESS', message: /^$/ },
  { status: 'error', name: 'RESET_PASSWORD', message: /^System Error/ },
])(
  'the new password goes with the reset token; the status "$status" leads to $name',
  async ({ status, name, message }) => {
    backEnd.on(RESET, { body: { status } })
    const params = { type: 'email', accessToken: 'proof', receiver: 'ann@korvel.test', companyId: 20 } as const
    renderScreen('RESET_PASSWORD', ResetPassword, params, ['RESET_PASSWORD_SUCCESS'])
    type('Password', 'Fresh1')
    // One filled field is not enough; the confirmation has to be there as well.
    expect(button('Confirm')).toBeDisabled()
    type('Confirm Password', 'Fresh1')
    await press('Confirm')
    // The bearer token is the one from the route's params, not one of a session.
    expect(backEnd.calls(RESET)).toMatchObject([
      { headers: { Authorization: 'Bearer proof' }, body: { password: 'Fresh1', confirmPassword: 'Fresh1' } },
    ])
    expect(openRoute()?.name).toBe(name)
    expect(told() ?? '').toMatch(message)
  },
)
