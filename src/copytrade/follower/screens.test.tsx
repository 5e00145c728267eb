import type { CopyTradeSubscription } from '@/core/api/useCopyTrade'
import { accountStageStore, authStore, copyTradingStore, systemContextStore } from '@/core/state'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { CopyTrading } from './copyTrading/CopyTrading'
import { CopyTradingInfo } from './copyTradingInfo/CopyTradingInfo'
import { CopyTradingSetting } from './copyTradingSetting/CopyTradingSetting'

const S = '/copytrade/socialtrading/api'
const subscription = (id: number) =>
  ({ id, providerId: id, externalAccount: 1001, activationStatus: true }) as CopyTradeSubscription

test('a token that comes late shows the follower, who reaches its subscriptions though all else fails', async () => {
  authStore.setState({ accessToken: 'user' })
  accountStageStore.setState({ selectedAccountCode: '1001' })
  backEnd.on(`GET ${S}/subscriptions`, { body: { items: [subscription(1)] } })
  renderScreen('COPY_TRADING', CopyTrading, undefined, ['SIGNAL_PROVIDER_LISTING'])
  await settle()
  expect(screen.queryByText('Copy orders')).toBeNull()
  act(() => authStore.setState({ copyTradeAccessToken: 'portal' }))
  await screen.findByText('Copy orders')
  await press(/Copy orders/)
  expect(openRoute()?.name).toBe('SIGNAL_PROVIDER_LISTING')
})

test.each(['', '0.0'])('the form keeps a volume of %j', async volume => {
  const params = { provider: { profileId: 12, accountId: 501, accountName: 'Alpha' }, offer: { id: 5 } }
  renderScreen('COPY_TRADING_SETTING', CopyTradingSetting, params, ['COPY_TRADING_SETTING_CONFIRM'])
  fireEvent.press(screen.getByRole('checkbox'))
  fireEvent.changeText(screen.getByLabelText('Trade Volume Multiplier'), volume)
  await press('Next')
  expect(screen.getByText('Value must be greater than 0')).toBeTruthy()
  expect(openRoute()?.name).toBe('COPY_TRADING_SETTING')
})

test.each([
  { ids: [1, 2, 3, 4, 5], title: 'Activate Position Copying' },
  { ids: [2, 3, 4, 5, 6], title: 'Reminder' },
])('the limit counts the other active subscriptions ($title)', async ({ ids, title }) => {
  copyTradingStore.setState({ subscriptionData: ids.map(subscription) })
  renderScreen('COPY_TRADING_INFO', CopyTradingInfo, { data: { ...subscription(1), activationStatus: false } })
  fireEvent.press(screen.getByRole('tab', { name: 'Copy Settings' }))
  await press('Activate')
  await settle()
  expect(systemContextStore.getState().warningAlert?.title).toBe(title)
})
