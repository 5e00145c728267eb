/*
 * Runs the form for a further live account against scripted back end answers. The tests fill the
 * stores, since the form takes its accounts from there, then press Confirm and compare the posted
 * body and the open route. Whether an application is posted depends on the stage that the back end
 * reports just before. The last test leaves the back end out and watches only how long a choice
 * holds.
 */
import { accountStageStore, authStore } from '@/core/state'
import { act, backEnd, openRoute, press, renderScreen, screen } from '@/testing'
import { SwitchTradeAccountStep2 } from './SwitchTradeAccountStep2'

beforeEach(() => authStore.setState({ accessToken: 'token' }))

// The form offers 1:100, 1:200 and 1:500. A reference leverage of 500 is preset as 1:500, while 50
// matches none and falls back to the first, 1:100. In the last row the stage forbids a new
// application, so nothing may be posted.
test.each([
  { leverage: 500, stage: {}, sent: ['1:500'] },
  { leverage: 50, stage: { applicationId: 3, statusId: 2 }, sent: ['1:100'] },
  { leverage: 200, stage: { applicationId: 3, statusId: 3 }, sent: [] },
])('a reference account of 1:$leverage and the stage $stage apply for $sent', async ({ leverage, stage, sent }) => {
  const account = { accountCode: '210001', platformTypeCode: 'MT4', platformId: 4, accountGroup: 'ECN', leverage }
  accountStageStore.setState({
    clientInfo: { id: 7 } as never,
    accountOverview: { liveAccounts: [account as never], ibAccounts: [] },
  })
  backEnd.on('GET /api/as/sub-acc-open/stage', backEnd.data(stage))
  backEnd.on('POST /api/as/sub-acc-open', backEnd.data(1))
  renderScreen('SWITCH_TRDE_ACCOUNT_STEP2', SwitchTradeAccountStep2, undefined, ['SWITCH_TRDE_ACCOUNT_STEP3'])
  await press('Confirm')
  // Matching arrays also compares their lengths, so an empty `sent` proves that no request went
  // out.
  expect(backEnd.received('POST /api/as/sub-acc-open')).toMatchObject(
    sent.map(accLeverage => ({ accLeverage, accountCodeRef: '210001', platformId: 4, accGroup: 'ECN' })),
  )
  expect(openRoute()?.name).toBe(`SWITCH_TRDE_ACCOUNT_STEP${sent.length ? 3 : 2}`)
})

test("a client whose record the start hasn't got can apply too", async () => {
  const liveAccounts = [{ accountCode: '210001', platformTypeCode: 'MT4' }]
  // No `clientInfo` is set here, so confirming has to load the client first. The id arrives as the
  // number 7 and is sent as the string '7'.
  accountStageStore.setState({ accountOverview: { liveAccounts, ibAccounts: [] } })
  backEnd.on('GET /api/cs/client/overview', backEnd.data({ liveAccounts }))
  backEnd.on('GET /api/acs/info', backEnd.data({ id: 7 }))
  backEnd.on('GET /api/cs/client/7', backEnd.data({ id: 7 }))
  backEnd.on('GET /api/as/sub-acc-open/stage', backEnd.data({}))
  backEnd.on('POST /api/as/sub-acc-open', backEnd.data(1))
  renderScreen('SWITCH_TRDE_ACCOUNT_STEP2', SwitchTradeAccountStep2, undefined, ['SWITCH_TRDE_ACCOUNT_STEP3'])
  await press('Confirm')
  expect(backEnd.received('POST /api/as/sub-acc-open')).toMatchObject([{ clientUserId: '7' }])
})

test('what was chosen outlives a fresh overview with the same accounts', async () => {
  const setAccounts = (...codes: string[]) =>
    accountStageStore.setState({
      accountOverview: {
        liveAccounts: codes.map(accountCode => ({ accountCode, platformTypeCode: 'MT4', leverage: 100 }) as never),
        ibAccounts: [],
      },
    })
  setAccounts('210001')
  renderScreen('SWITCH_TRDE_ACCOUNT_STEP2', SwitchTradeAccountStep2)
  // The closed selector's name ends with its value, hence the pattern; the option itself is named
  // by the plain text.
  await press(/1:100$/)
  await press('1:500')
  await screen.findByRole('button', { name: /1:500$/ })
  // A new array with the same codes gives the same key, "MT4 210001", so the choice stays. With
  // two codes the key becomes "MT4 210002,210001", and the preset of the first account, 1:100,
  // returns.
  act(() => setAccounts('210001'))
  expect(screen.getByRole('button', { name: /1:500$/ })).toBeTruthy()
  act(() => setAccounts('210002', '210001'))
  expect(screen.getByRole('button', { name: /1:100$/ })).toBeTruthy()
})
