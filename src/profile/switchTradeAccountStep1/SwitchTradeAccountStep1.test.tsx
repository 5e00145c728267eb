/*
 * Tests the account list together with its switching logic against a simulated back end and
 * gateway. Each case fills the stores, renders the screen, presses a box or the add button and
 * then checks the outcome, mostly as route, selected account and overlay. The order of log-in
 * replies and token changes matters, because the switch compares the connection's account with the
 * one it waits for.
 */
import { LiveAcRegStatus, SYSTEM_STATUS_CODE } from '@/core/constants'
import {
  accountStageStore,
  authStore,
  emptyAccountStage,
  systemContextStore,
  systemStore,
  tradeRelatedStore,
} from '@/core/state'
import { toastStore } from '@/core/toast'
import { MSGID } from '@/gateway/protocol'
import { act, backEnd, gateway, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { SwitchTradeAccountStep1 } from './SwitchTradeAccountStep1'

/**
 * Selected account and connection both start as 210001, so a press on 210002 is a real switch.
 * Connecting comes before rendering, so that this first log-in is over when the screen begins to
 * listen.
 */
async function show(checkProviderOrFollower = false) {
  const liveAccounts = [{ accountCode: '210001' }, { accountCode: '210002' }] as never
  accountStageStore.setState({ selectedAccountCode: '210001', accountOverview: { liveAccounts, ibAccounts: [] } })
  tradeRelatedStore.setState({ tokenAccount: '210001' })
  await gateway.connect()
  renderScreen('SWITCH_TRDE_ACCOUNT_STEP1', SwitchTradeAccountStep1, { switchMode: 'CLIENT', checkProviderOrFollower })
}
const completeLogIn = () => act(async () => gateway.push({ msgId: MSGID.LOGIN_COMPLETE_RESPONSE, rtnCode: 0 } as never))
/**
 * In this order: the open screen, the selected account, and whether the overlay is still up.
 */
const state = () => [
  openRoute()?.name,
  accountStageStore.getState().selectedAccountCode,
  systemContextStore.getState().globalLoading,
]

// The first reply comes while the connection's token is still that of 210001, and must be ignored.
// Once `tokenAccount` is 210002, the same reply lifts the overlay and leaves the list.
test("only the new account's log-in ends the wait", async () => {
  await show()
  await press(/^210002/)
  await completeLogIn()
  expect(state()).toEqual(['SWITCH_TRDE_ACCOUNT_STEP1', '210002', true])
  act(() => tradeRelatedStore.setState({ tokenAccount: '210002' }))
  await completeLogIn()
  expect(state()).toEqual(['MAIN', '210002', false])
})

// The late log-in must not make 210002 the account to return to; the refusal then selects 210001
// again and the list stays open.
test('a refused trade token brings the old account back, also after a late log-in of that one', async () => {
  await show()
  await press(/^210002/)
  await completeLogIn()
  act(() => systemStore.setState({ systemStatusCode: SYSTEM_STATUS_CODE.GET_TRADE_TOKEN_ERROR }))
  expect(state()).toEqual(['SWITCH_TRDE_ACCOUNT_STEP1', '210001', false])
})

/** Opens the list where the start couldn't load the accounts. */
async function showMissing() {
  // No account is selected beforehand here, unlike in `show`, so the switching hook starts without
  // one to return to.
  const liveAccounts = [{ accountCode: '210001', platformTypeCode: 'MT4' }, { accountCode: '210002' }]
  authStore.setState({ accessToken: 'token' })
  backEnd.on('GET /api/cs/client/overview', backEnd.data({ liveAccounts }))
  renderScreen('SWITCH_TRDE_ACCOUNT_STEP1', SwitchTradeAccountStep1, { switchMode: 'CLIENT' })
  await settle()
}

// As nothing was selected when the list opened, the first completed log-in only confirms 210001
// and doesn't close the screen.
test('accounts that the start couldn’t load are loaded for the list, which stays open for the choice', async () => {
  await showMissing()
  act(() => tradeRelatedStore.setState({ tokenAccount: '210001' }))
  await act(() => gateway.connect())
  expect(state()).toEqual(['SWITCH_TRDE_ACCOUNT_STEP1', '210001', false])
  expect(screen.getByRole('button', { name: /^210002/ })).toBeTruthy()
})

// The account to return to is noted only at the press, after the overview has arrived; without
// that there would be nothing to restore.
test('the account that the list has loaded comes back too when another one gets no trade token', async () => {
  await showMissing()
  await press(/^210002/)
  act(() => systemStore.setState({ systemStatusCode: SYSTEM_STATUS_CODE.GET_TRADE_TOKEN_ERROR }))
  expect(state()).toEqual(['SWITCH_TRDE_ACCOUNT_STEP1', '210001', false])
})

// Both lists start empty, so a box for 210001 can come only from the back end's answer.
test('after an approval the button for a further account shows the one that has been opened', async () => {
  accountStageStore.setState({
    accountOverview: { liveAccounts: [], ibAccounts: [] },
    accountStage: { ...emptyAccountStage, statusId: LiveAcRegStatus.APPROVED },
  })
  backEnd.on('GET /api/cs/client/overview', backEnd.data({ liveAccounts: [{ accountCode: '210001' }] }))
  renderScreen('SWITCH_TRDE_ACCOUNT_STEP1', SwitchTradeAccountStep1, { switchMode: 'CLIENT' })
  await press('Add New Account')
  expect(screen.getByRole('button', { name: /^210001/ })).toBeTruthy()
})

// The refused token counts as "no role", so the switch goes on. The overlay stays up because no
// log-in of 210002 follows.
test('an account without a portal token has no role in copy trading, and may be chosen', async () => {
  backEnd.on('POST /app/app-api/auth/generate', backEnd.refusal('APP-001'))
  await show(true)
  await press(/^210002/)
  expect(state()).toEqual(['SWITCH_TRDE_ACCOUNT_STEP1', '210002', true])
})

const S = '/copytrade/socialtrading/api'
// A missing answer differs from a refused token: the check rejects, and the switch ends before
// anything is selected.
test('a press is told as failed when the portal doesn’t say what the account is', async () => {
  backEnd.on('POST /app/app-api/auth/generate', backEnd.data({ accessToken: 'of the client' }))
  backEnd.on(`GET ${S}/subscriptions`, 'no answer')
  await show(true)
  await press(/^210002/)
  expect(state()).toEqual(['SWITCH_TRDE_ACCOUNT_STEP1', '210001', false])
  expect(toastStore.getState().text).toBe('System Error occur')
})

// The portal's answers can name other accounts of the client. In the first row both roles belong
// to 210001, so 210002 may be chosen; in the second it follows somebody, in the third it provides
// signals, and 210001 stays selected.
test.each([
  { follows: 210001, provides: 210001, selected: '210002' },
  { follows: 210002, provides: 210001, selected: '210001' },
  { follows: 210001, provides: 210002, selected: '210001' },
])(
  "only the account's own roles keep it from being chosen ($follows, $provides)",
  async ({ follows, provides, selected }) => {
    backEnd.on('POST /app/app-api/auth/generate', backEnd.data({ accessToken: 'of the client' }))
    backEnd.on(`GET ${S}/subscriptions`, { body: { items: [{ id: 1, providerId: 2, externalAccount: follows }] } })
    backEnd.on(`GET ${S}/providers`, { body: { items: [{ id: 3, externalAccount: provides }] } })
    await show(true)
    await press(/^210002/)
    expect(accountStageStore.getState().selectedAccountCode).toBe(selected)
  },
)
