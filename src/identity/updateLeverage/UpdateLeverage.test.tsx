/*
 * Checks the leverage form from the opening choice to the sent application. `open` logs a client
 * in with one live account, 2001, at a given leverage; the tests then choose, tick and submit.
 * Covered are when the button is enabled, which account an application names, and that the form
 * closes only after the overview has been read again.
 */
import { accountStageStore } from '@/core/state'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen } from '@/testing'
import { account, ann, button, logInClient, told } from '@/testing/identity'
import { UpdateLeverage } from './UpdateLeverage'

const APPLY = 'POST /api/as/leverage'
const OVERVIEW = 'GET /api/cs/client/overview'
const choose = (name: string) => fireEvent.press(screen.getByRole('radio', { name }))
const tick = () => fireEvent.press(screen.getByRole('checkbox'))

function open(leverage: number, client: typeof ann = ann) {
  logInClient(client, { live: [account('2001', { leverage })] })
  renderScreen('UPDATE_LEVERAGE', UpdateLeverage)
}

// 0 falls back to 100, so 100x is ticked. 400 and 1000 are not on offer and tick nothing, yet 1000
// still brings the notice, since that goes by the multiple and not by the list.
test.each([
  { leverage: 0, ticked: ['100x'], hasNotice: false },
  { leverage: 400, ticked: [], hasNotice: false },
  { leverage: 500, ticked: ['500x'], hasNotice: true },
  { leverage: 1000, ticked: [], hasNotice: true },
])('an account at $leverage needs another choice and the tick', ({ leverage, ticked, hasNotice }) => {
  open(leverage)
  expect(['100x', '200x', '500x'].filter(name => screen.queryByRole('radio', { name, checked: true }))).toEqual(ticked)
  expect(!!screen.queryByText(new RegExp(`^Applying for a ${leverage}x`))).toBe(hasNotice)
  // The tick alone is not enough: the choice still equals the current leverage.
  tick()
  expect(button('Submit')).toBeDisabled()
  choose('200x')
  expect(button('Submit')).toBeEnabled()
  tick()
  expect(button('Submit')).toBeDisabled()
})

// An empty account list still closes the form, because after an accepted application it matters
// that the overview was read, not what it says. A refused read keeps the form open.
test.each([
  { overview: backEnd.data({ liveAccounts: [] }), name: 'MAIN' },
  { overview: backEnd.refusal('CS-001'), name: 'UPDATE_LEVERAGE' },
])('after the application the reloaded overview leads to $name', async ({ overview, name }) => {
  backEnd.on(APPLY, backEnd.data(null))
  backEnd.on(OVERVIEW, overview)
  open(200)
  choose('500x')
  tick()
  await press('Submit')
  const messageMappings = [{ statusId: 1, messageId: 30 }]
  const whose = { clientUserId: '7', companyId: '10', platformId: 41, accountCode: '2001' }
  expect(backEnd.received(APPLY)).toMatchObject([
    { ...whose, messageMappings, currentLeverage: '1:200', leverage: '1:500' },
  ])
  expect(openRoute()?.name).toBe(name)
})

test('a second try is for the account that the form was opened for, whichever is selected by then', async () => {
  backEnd.on(APPLY, 'no answer', backEnd.data(null))
  // The overview still has 100 where 200 was asked for, so the unanswered first try can't count as
  // done and the second press sends again.
  backEnd.on(OVERVIEW, backEnd.data({ liveAccounts: [{ accountCode: '2001', leverage: 100 }] }))
  open(100)
  choose('200x')
  tick()
  await press('Submit')
  // Another account is selected between the presses. Both applications must still name 2001, which
  // the form took when it opened.
  act(() => accountStageStore.getState().setSelectedAccountCode('2002'))
  await act(() => new Promise(done => setTimeout(done, 1050))) // a button takes one press a second
  await press('Submit')
  expect(backEnd.received(APPLY)).toMatchObject([{ accountCode: '2001' }, { accountCode: '2001' }])
})

// The run stops before the application when there is no client id, and the button must be free
// again afterwards.
test('without a client id nothing is sent, and the user is told', async () => {
  open(100, {})
  choose('200x')
  tick()
  await press('Submit')
  expect(button('Submit')).not.toBeBusy()
  expect([backEnd.calls(APPLY), !!told()]).toEqual([[], true])
})
