/*
 * Checks which symbol the strategy screen picks for the article's pair, that it streams only while
 * the screen is in front, how the last move is shown, and what disappears when the pair cannot be
 * traded. Symbols and quotes are fed to a test gateway; the results are read from the requests it
 * received, the open route and the rendered text.
 */
import { rootNavigationRef } from '@/core/routes'
import { authStore, systemContextStore } from '@/core/state'
import { GENERAL, MSGID } from '@/gateway'
import { act, fillSymbols, gateway, logInTrader, openRoute, press, pushQuote, renderScreen, screen } from '@/testing'
import { NewsStrategyDetail } from './NewsStrategyDetail'

const data = { analysis: { content: { story: { title: 'Up it goes', keywords: 'AUD/NZD' } } } }
/**
 * Gives work that runs later 20 ms inside `act`, so that the state it sets is rendered before the
 * next check.
 */
const wait = () => act(async () => void (await new Promise(done => setTimeout(done, 20))))
async function open() {
  renderScreen('NEWS_STRATEGY_DETAIL', NewsStrategyDetail, { data }, ['PLACE_ORDER', 'TRADE_DETAIL'])
  await wait()
}
const subscriptions = () =>
  gateway
    .received(MSGID.RATE_SUBSCRIPTION_REQUEST)
    .map(
      ({ type, symbols }) => `${type === GENERAL.RATE_SUBSCRIPTION_TYPE_STREAMING ? 'stream' : 'snapshots'} ${symbols}`,
    )

// The plain name wins when the account lists and trades it. The name with the dash is taken when
// it alone is listed, when the plain one is there but untraded, and when the plain one belongs
// only to another account.
test.each([
  { listed: ['AUDNZD-', 'AUDNZD'], symbol: 'AUDNZD' },
  { listed: ['AUDNZD-'], symbol: 'AUDNZD-' },
  { listed: ['AUDNZD-'], untraded: ['AUDNZD'], symbol: 'AUDNZD-' },
  { listed: ['AUDNZD-'], ofAnother: 'AUDNZD', symbol: 'AUDNZD-' },
])('among $listed, $symbol streams while in front, and is what Sell sells', async ({ listed, symbol, ...given }) => {
  await logInTrader()
  // Without a token Sell would bring the reminder to log in and not the order form.
  authStore.setState({ accessToken: 'token' })
  if (given.ofAnother) fillSymbols({ symbol: given.ofAnother }) // the account that was selected before
  const untraded = (given.untraded ?? []).map(name => ({ symbol: name, canTrade: false }))
  fillSymbols(...listed.map(name => ({ symbol: name })), ...untraded)
  for (const name of listed) pushQuote(name, { bid: 1.1 })
  const before = subscriptions().length
  await open()
  expect(openRoute()?.params).toMatchObject({ symbol }) // for a reconnection
  await press('Sell')
  expect(openRoute()).toMatchObject({
    name: 'PLACE_ORDER',
    params: { orderType: 'market', symbol, selectedAction: 'bid' },
  })
  act(() => rootNavigationRef.goBack())
  await wait()
  // Three requests in this order: streaming once opened, snapshots while the order form covers the
  // screen, streaming again after going back.
  expect(subscriptions().slice(before)).toEqual([`stream ${symbol}`, `snapshots ${symbol}`, `stream ${symbol}`])
})

test('the second figure is the last move of the mid price', async () => {
  fillSymbols({ symbol: 'AUDNZD' })
  await open()
  // Each move counts from the quote just before, not from the first: 1.10012 to 1.10011 is
  // -0.00001, and the same bid again is +0.
  for (const [bid, tick] of [
    [1.1, '+0'],
    [1.10012, '+0.00012'],
    [1.10011, '-0.00001'],
    [1.10011, '+0'],
  ] as const) {
    act(() => pushQuote('AUDNZD', { bid }))
    expect(screen.getByRole('button', { name: /AUD\/NZD/ })).toHaveTextContent(`AUD/NZD+0%${tick}`)
  }
})

test('what cannot be traded has neither card nor buttons; a guest is asked to log in', async () => {
  fillSymbols({ symbol: 'AUDNZD', canTrade: false })
  await open()
  expect(screen.getByText('Up it goes')).toBeTruthy()
  expect(screen.queryAllByRole('button', { name: /Buy|Sell|AUD/ })).toEqual([])
  // Once the symbol can be traded the card appears, but without a token the press leaves the route
  // as it is and raises the alert.
  act(() => fillSymbols({ symbol: 'AUDNZD' }))
  await press(/AUD\/NZD/)
  expect(openRoute()?.name).toBe('NEWS_STRATEGY_DETAIL')
  expect(systemContextStore.getState().warningAlert?.description).toBe('Please log in to trade.')
})
