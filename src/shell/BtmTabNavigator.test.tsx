/*
 * Renders the tab bar for a guest and for live, demo and introducing broker accounts, and checks
 * which tabs exist, where Copy Trade leads and what the positions tab counts. `show` fills the
 * stores before it renders, because the selected account decides which tabs are drawn. Where an
 * account has to be looked up first, the back end fails once and then answers, so the same press
 * is tried twice.
 */
import { accountStageStore, authStore } from '@/core/state'
import { openPositionStore, pendingOrderStore, type TradeOrder } from '@/gateway'
import { act, backEnd, openRoute, press, renderScreen, screen } from '@/testing'
import { BtmTabNavigator } from './BtmTabNavigator'

const account = (accountCode: string, accountType?: number) => ({ accountCode, accountType, platformTypeCode: 'MT4' })
const overview = {
  ibAccounts: [account('600100', 1)],
  liveAccounts: [account('210001')],
  demoAccounts: [account('910001')],
}
/**
 * Without a code nobody is logged in and the stores are left as they are. The empty `act` at the
 * end lets pending promises and their updates finish before a test goes on.
 */
const show = async (selectedAccountCode?: string) => {
  if (selectedAccountCode) {
    authStore.setState({ accessToken: 'a' })
    accountStageStore.setState({ selectedAccountCode, accountOverview: overview as never })
  }
  renderScreen('MAIN', BtmTabNavigator, undefined, ['SWITCH_TRDE_ACCOUNT_STEP1'])
  await act(async () => {})
}

test.each([
  ['a guest', undefined],
  ['a live account', '210001'],
])('copy trading opens for %s', async (_, code) => {
  await show(code)
  await press('Copy Trade')
  expect(openRoute()?.name).toBe('COPY_TRADING')
})

test('copy trading leads a demo account to the choice of a live one', async () => {
  // The first press meets the refusal and must stay on the home tab; the second gets the overview
  // and leads on to the choice of a live account.
  backEnd.on('GET /api/cs/client/overview', backEnd.refusal('CS-001'), backEnd.data(overview))
  await show('910001')
  await press('Copy Trade')
  expect(openRoute()?.name).toBe('HOME_BTM_TAB')
  await press('Copy Trade')
  expect(openRoute()).toMatchObject({ name: 'SWITCH_TRDE_ACCOUNT_STEP1', params: { switchMode: 'CLIENT' } })
  expect(screen.getByRole('alert')).toHaveTextContent(/^Demo accounts cannot use copy trading/)
})

test('copy trading opens for a live account that the start could not load', async () => {
  backEnd.on('GET /api/cs/client/overview', { status: 500 }, backEnd.data({ liveAccounts: [account('210001', 0)] }))
  backEnd.on('GET /api/acs/info', backEnd.data({ id: 5, companyId: 20 }))
  // Logged in, but without any overview in the store, so the press itself has to load the
  // accounts. After the 500 the tab stays shut; the next answer holds a live account and opens it.
  authStore.setState({ accessToken: 'a' })
  await show()
  await press('Copy Trade')
  expect(openRoute()?.name).toBe('HOME_BTM_TAB')
  await press('Copy Trade')
  expect(openRoute()?.name).toBe('COPY_TRADING')
})

test('an introducing broker has two tabs', async () => {
  await show('600100')
  expect(openRoute()?.name).toBe('IB_HOME_BTM_TAB')
  // The trade tab is missing altogether, not merely disabled.
  expect(screen.queryByRole('button', { name: 'Trade' })).toBeNull()
  await press('My')
  expect(openRoute()?.name).toBe('PROFILE_BTM_TAB')
})

test('the positions tab counts positions and pending orders of whoever is logged in', async () => {
  await show('210001')
  act(() => {
    // Two positions and one pending order make the 3, which is also part of the button's
    // accessible name.
    openPositionStore.setState({ data: [{ orderId: 1 }, { orderId: 2 }] as TradeOrder[] })
    pendingOrderStore.setState({ data: [{ orderId: 3 }] as TradeOrder[] })
  })
  expect(screen.getAllByText('3').length).toBeGreaterThan(0)
  screen.getByRole('button', { name: '3 Positions' })
  // The orders are still in their stores after the token is gone, so the number has to depend on
  // the login as well.
  act(() => authStore.setState({ accessToken: '' }))
  expect(screen.queryByText('3')).toBeNull()
})
