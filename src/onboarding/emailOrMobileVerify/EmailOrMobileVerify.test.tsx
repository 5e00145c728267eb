/*
 * Runs the page that starts an application against a mocked back end. `apply` fills the store,
 * sets the answers, renders the page, types an address and presses Next, so a test has just the
 * outcome left to check: the body sent, the stage stored, the toast and the open route.
 */
import { accountStageStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd, fireEvent, openRoute, press, renderScreen, screen } from '@/testing'
import { pressAgain } from '@/testing/identity'
import { EmailOrMobileVerify } from './EmailOrMobileVerify'

const CREATE = 'POST /api/as/acc-open'

async function apply(
  { email = 'ann@korvel.test', aeCode = '6001', region = 'ASIA' },
  created: Parameters<typeof backEnd.on>[1][] = [backEnd.data(null)],
  stages: object[] = [{ accountOpeningApplicationId: 5 }],
) {
  // Has no e-mail address, which is the contact this page is opened for; the number is there to be
  // sent along with it.
  const clientInfo = { id: 7, mobileNoArea: '852', mobileNo: '51234567' }
  accountStageStore.setState({ clientInfo, aeCode, accGroup: 'STD', accCommission: 'FX:0' })
  backEnd.on('GET /api/acs/company/acc-open-settings', backEnd.data({ companyId: 10, token: 'terms' }))
  backEnd.on('GET /api/acs/token', backEnd.data({ data: { aeCode, accountGroup: 'STD' } }))
  backEnd.on('GET /api/ss/account-region/ip-address', backEnd.data(region))
  // Several answers are given out in turn, one a call, so their order in `created` and `stages`
  // has to match the order of the requests.
  backEnd.on(CREATE, ...created)
  backEnd.on('GET /api/as/acc-open/stage', ...stages.map(stage => backEnd.data(stage)))
  renderScreen('EMAIL_OR_MOBILE_VERIFY', EmailOrMobileVerify, { type: 'email' }, ['REGISTER_MANUAL_VERIFY'])
  fireEvent.changeText(screen.getByLabelText('Email'), email)
  await press('Next')
}

test('the typed address goes out with the stored number, and the wizard takes over', async () => {
  await apply({})
  const personalInfo = { email: 'ann@korvel.test', countryMobileNo: '852', mobileNo: '51234567' }
  expect(backEnd.received(CREATE)).toMatchObject([{ clientUserId: '7', region: 'ASIA', aeCode: '6001', personalInfo }])
  expect(accountStageStore.getState().accountStage.accountOpeningApplicationId).toBe(5)
  expect(openRoute()?.name).toBe('REGISTER_MANUAL_VERIFY')
})

// The first case fails the form's own check. In the other two the address is fine and client 7 is
// stored, so it is the empty code or region that stops the application before it is sent.
test.each([
  [{ email: 'ann@' }, 'Please enter a valid email address'],
  [{ aeCode: '' }, 'System Error occur'],
  [{ region: '' }, 'System Error occur'],
])('with %j no application is made', async (given, told) => {
  await apply(given)
  expect(toastStore.getState().text).toMatch(told)
  expect(backEnd.calls(CREATE)).toEqual([])
})

test('after a lost answer, a stage without an application leads to another try', async () => {
  // The first stage answers the search after the lost creation: its null id means that nothing was
  // made, and the page stays. The second is read after the repeated creation has succeeded.
  await apply(
    {},
    ['no answer', backEnd.data(null)],
    [{ accountOpeningApplicationId: null }, { accountOpeningApplicationId: 5 }],
  )
  expect(openRoute()?.name).toBe('EMAIL_OR_MOBILE_VERIFY')
  await pressAgain('Next')
  expect(backEnd.calls(CREATE)).toHaveLength(2)
  expect(accountStageStore.getState().accountStage.accountOpeningApplicationId).toBe(5)
})
