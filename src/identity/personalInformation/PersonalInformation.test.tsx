/*
 * Checks where a press on a row of the personal information screen leads. The first table varies
 * the contacts on file, the second starts without a loaded client and lets the first attempt to
 * load him fail.
 */
import { backEnd, openRoute, press, renderScreen, screen } from '@/testing'
import { ann, logInClient } from '@/testing/identity'
import { PersonalInformation } from './PersonalInformation'

const update = { updateType: 'mobile', action: 'UPDATE_PHONE' }
const code = (type: string, receiver: string) => ({ name: 'UPDATE_OTP_PAGE', params: { ...update, type, receiver } })

// Two contacts leave a choice of where the code goes, one is used at once, and none keeps the
// client on the screen. A number needs both halves: without `mobileNo` or `mobileNoArea` it gets
// no tag and receives no code.
test.each([
  { has: 'both contacts', lacks: {}, tags: 2, route: { name: 'VERIFY_BY_EMAIL_MOBILE', params: update } },
  { has: 'an e-mail and half a number', lacks: { mobileNo: '' }, tags: 1, route: code('email', 'ann@korvel.test') },
  { has: 'a number', lacks: { email: undefined }, tags: 1, route: code('mobile', '852-51234567') },
  { has: 'no contact', lacks: { email: '', mobileNoArea: '' }, tags: 0, route: { name: 'PERSONAL_INFO' } },
])('a client with $has begins a change at $route.name', async ({ lacks, tags, route }) => {
  logInClient({ ...ann, ...lacks })
  renderScreen('PERSONAL_INFO', PersonalInformation, undefined, ['VERIFY_BY_EMAIL_MOBILE', 'UPDATE_OTP_PAGE'])
  expect(screen.queryAllByText('Verified')).toHaveLength(tags)
  await press('Modify Mobile Number')
  expect(openRoute()).toMatchObject(route)
})

test.each([
  { row: 'Mobile Number', to: 'VERIFY_BY_EMAIL_MOBILE' },
  { row: 'Home Address', to: 'UPDATE_CONTACT_ADDRESS' },
])('a client whom the start could not load is loaded at the press ($row)', async ({ row, to }) => {
  backEnd.on('GET /api/cs/client/overview', backEnd.data({ liveAccounts: [{ accountCode: '2001', accountType: 0 }] }))
  // Two answers in turn: the first press meets the 500 and stays with an alert, the second gets
  // the id with which the client is then fetched.
  backEnd.on('GET /api/acs/info', { status: 500 }, backEnd.data({ id: ann.id, companyId: 10 }))
  backEnd.on(`GET /api/cs/client/${ann.id}`, backEnd.data(ann))
  logInClient(undefined)
  renderScreen('PERSONAL_INFO', PersonalInformation, undefined, ['VERIFY_BY_EMAIL_MOBILE', 'UPDATE_CONTACT_ADDRESS'])
  await press(`Modify ${row}`)
  expect(openRoute()?.name).toBe('PERSONAL_INFO')
  expect(screen.getByRole('alert')).toHaveTextContent('System Error occur')
  await press(`Modify ${row}`)
  expect(openRoute()?.name).toBe(to)
})
