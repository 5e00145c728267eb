import type { TradingAccount } from '@/core/api/records'
import { accountStageStore, appContentStore, authStore } from '@/core/state'
import { backEnd, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { AccountTypeLabel, CustomHeader, customTradeDetailHeader } from '..'

const settings = (companyId: number) => backEnd.data({ companyId, token: 't' })
const logIn = (region: string) => {
  authStore.setState({ accessToken: 'a+b/c=', companyId: '20' })
  accountStageStore.setState({ clientInfo: { id: 5, regions: [{ region }] }, selectedAccountCode: '8001' })
}
const fields = (token: string, account: string, lang: string) => `token=${token}&accountCode=${account}&lang=${lang}`

test.each([
  {
    who: 'a client whose region has a page of its own',
    set: () => logIn('SOUTH_AFRICA'),
    to: `https://za.test/webview/chatbot?${fields('a%2Bb%2Fc%3D', '8001', 'en-ZA')}`,
  },
  {
    who: 'a client of another region',
    set: () => logIn('ASIA'),
    to: `https://broker.test/cc/webview/chatbot?${fields('a%2Bb%2Fc%3D', '8001', 'en-US')}`,
  },
  {
    who: 'a guest',
    set: () => backEnd.on('GET /api/acs/company/acc-open-settings', settings(7)),
    to: `https://seven.test/home/webview/chatbot?from=app&${fields('', '', 'en-US')}`,
  },
])('the customer service opens for $who', async ({ set, to }) => {
  appContentStore.setState({
    clientCenter: {
      '20_SOUTH_AFRICA': 'https://za.test/:region/:lang/webview/management',
      '20': 'cc/webview/management',
      '7': 'https://seven.test/home?from=app',
    },
  })
  set()
  renderScreen('CONTACT_US', () => <CustomHeader leftBtnImage="BACK" rightBtnImage="CS_SERVICE_RED" />, undefined, [
    'WEBVIEW_PAGE',
  ])
  await press('Live Support')
  expect(openRoute()).toMatchObject({ name: 'WEBVIEW_PAGE', params: { url: to, title: 'Live Support' } })
})

test('a guest is told to log in for the messenger, and the inbox stays closed', async () => {
  renderScreen('CONTACT_US', () => <CustomHeader rightBtnImage="INBOX_AND_CS_SERVICE_RED" />)
  await press('Notifications')
  expect(openRoute()?.name).toBe('CONTACT_US')
  await press('Chats')
  expect(screen.getByRole('alert')).toHaveTextContent('Please log in to use the chat feature')
})

test('chats and inbox load the client whom the start could not load, and tell when that fails again', async () => {
  const OVERVIEW = 'GET /api/cs/client/overview'
  backEnd.on(OVERVIEW, { status: 500 }, backEnd.data({ liveAccounts: [{ accountCode: '8001', accountType: 0 }] }))
  backEnd.on('GET /api/acs/info', backEnd.data({ id: 5, companyId: 20 }))
  backEnd.on('GET /api/cs/client/5', backEnd.data({ id: 5 }))
  authStore.setState({ accessToken: 'a' })
  renderScreen('CONTACT_US', () => <CustomHeader rightBtnImage="INBOX_AND_CS_SERVICE_RED" />, undefined, [
    'MESSAGE_CENTER',
  ])
  await press('Notifications')
  expect(screen.getByRole('alert')).toHaveTextContent('System Error occur')
  expect(openRoute()?.name).toBe('CONTACT_US')
  await press('Chats')
  expect(openRoute()?.name).toBe('MESSAGE_CENTER')
})

test.each<{ data?: TradingAccount; labels: number }>([
  { data: undefined, labels: 0 },
  { data: { accountCode: '910001' }, labels: 2 },
])("a live client's account passes for no demo while it isn't known: $labels labels", ({ data, labels }) => {
  const account = { isLiveAccount: false, isIB: false, data }
  renderScreen('CONTACT_US', () => (
    <>
      {customTradeDetailHeader(false, undefined, account)}
      <AccountTypeLabel currentAccount={account} />
    </>
  ))
  expect(screen.queryAllByText('Demo')).toHaveLength(labels)
})

test('the unread dot shows while something is unread, and the back button leads back', async () => {
  accountStageStore.setState({ accountBadge: 3 })
  renderScreen('CONTACT_US', () => <CustomHeader leftBtnImage="BACK" rightBtnImage="INBOX_AND_CS_SERVICE_RED" />)
  expect(screen.getByTestId('unread')).toBeVisible()
  await press('Back')
  await settle()
  expect(openRoute()?.name).toBe('MAIN')
})
