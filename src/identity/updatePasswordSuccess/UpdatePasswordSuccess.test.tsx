/*
 * Checks that the button on the success screen leads to the home tab of the selected account: 6001
 * is listed under ib and so gets IB_HOME_BTM_TAB.
 */
import { openRoute, press, renderScreen } from '@/testing'
import { account, ann, logInClient } from '@/testing/identity'
import { UpdatePasswordSuccess } from './UpdatePasswordSuccess'

test.each([
  ['2001', 'HOME_BTM_TAB'],
  ['6001', 'IB_HOME_BTM_TAB'],
])('with the account %s, home is %s', async (selected, screen) => {
  logInClient(ann, { ib: [account('6001')], selected })
  renderScreen('UPDATE_PASSWORD_SUCCESS', UpdatePasswordSuccess)
  await press('Back to homepage')
  expect(openRoute()).toMatchObject({ name: 'MAIN', params: { screen } })
})
