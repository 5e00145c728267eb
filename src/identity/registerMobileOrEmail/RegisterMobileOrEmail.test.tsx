/*
 * Checks where the registration form leads once a number has been looked up: a known one to the
 * log-in with the fields filled in, a free one to the code. The last test covers a guest whose
 * company has to be learnt first.
 */
import { authStore } from '@/core/state'
import { backEnd, openRoute, press, renderScreen } from '@/testing'
import { offerAccount } from '@/testing/account'
import { button, type } from '@/testing/identity'
import { RegisterMobileOrEmail } from './RegisterMobileOrEmail'

const filled = { noAnimation: true, type: 'mobile', typeValue: '13800138000', locationValue: '86' }
const verify = { action: 'VERIFY', type: 'mobile', receiver: '86-13800138000', companyId: '10' }

// Null is no verdict on the number, so the guest stays on the form.
test.each([
  { isTaken: true, route: { name: 'LOGIN_BY_OTP', params: filled } },
  { isTaken: false, route: { name: 'OTP', params: verify } },
  { isTaken: null, route: { name: 'REGISTER_MOBILE_OR_EMAIL' } },
])('a number that is taken: $isTaken leads to $route.name', async ({ isTaken, route }) => {
  authStore.setState({ companyId: '10' })
  backEnd.on('GET /api/acs/check-mobile/10/86-13800138000', backEnd.data(isTaken))
  renderScreen('REGISTER_MOBILE_OR_EMAIL', RegisterMobileOrEmail, undefined, ['OTP', 'LOGIN_BY_OTP'])
  // One digit short, which must keep the button disabled.
  type('Mobile number', '1380013800')
  expect(button('Get Code')).toBeDisabled()
  type('Mobile number', '13800138000')
  await press('Get Code')
  expect(openRoute()).toMatchObject(route)
})

test('a guest whose company the start didn’t get is asked about at his own', async () => {
  authStore.setState({ accessToken: '', companyId: '10' })
  // The stored company is 10 but the offered one is 20. Both the lookup and the code must use 20.
  offerAccount({ companyId: 20 })
  backEnd.on('GET /api/acs/check-mobile/20/86-13800138000', backEnd.data(false))
  renderScreen('REGISTER_MOBILE_OR_EMAIL', RegisterMobileOrEmail, undefined, ['OTP', 'LOGIN_BY_OTP'])
  type('Mobile number', '13800138000')
  await press('Get Code')
  expect(openRoute()).toMatchObject({ name: 'OTP', params: { ...verify, companyId: '20' } })
})
