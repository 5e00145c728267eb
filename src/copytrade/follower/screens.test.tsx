/*
 * Renders the follower's screens against a fake back end and checks what a user sees, which route
 * is open and what the shared stores hold. A test queues the answers to a call in the order in
 * which they are to be given, opens a screen, acts on it and lets it settle before looking. The
 * stores for log-in, account, subscriptions, alerts and toasts carry state between test and
 * screen, so a test fills them with its starting point. Answers that are held back, refused or
 * left out fix the order in which readings end, and a fake clock replaces the long waits between
 * repeated calls.
 */
import dayjs from 'dayjs'
import { fetchPortalToken } from '@/core/account'
import type { ClientOverview } from '@/core/api/types'
import type { CopyTradeProvider, CopyTradeSubscription, ProviderRating } from '@/core/api/useCopyTrade'
import { config } from '@/core/config'
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, authStore, copyTradingStore, systemContextStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import * as screenReader from '@/platform/screenReader'
import { act, appState, backEnd, fireEvent, openRoute, press, pull, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { CancelCopyTrade } from './cancelCopyTrade/CancelCopyTrade'
import { CopyTrading } from './copyTrading/CopyTrading'
import { ProviderTradingMetricsOverview } from './copyTrading/ProviderTradingMetricsOverview'
import { CopyTradingInfo } from './copyTradingInfo/CopyTradingInfo'
import { CopyTradingSetting } from './copyTradingSetting/CopyTradingSetting'
import { EditCopyTradingStrategy } from './editCopyTradingStrategy/EditCopyTradingStrategy'
import { ProviderInvestmentBarChart } from './ProviderInvestmentBarChart'
import { SignalProviderListing } from './signalProviderListing/SignalProviderListing'
import { SignalProviderProfitDetail } from './signalProviderProfitDetail/SignalProviderProfitDetail'
import { removeSubscription } from './subscriptions'

const S = '/copytrade/socialtrading/api'
const TOKEN = 'POST /app/app-api/auth/generate'
const RANKING = `GET /copytrade/api/rating/${config.COPY_TRADE_RATING_WIDGET_ID}`
/**
 * A metrics answer with a single month, so the amount is that month's profit and the whole sum at
 * once: earned(2) and earned(5) together make a total of 7.
 */
const earned = (value: number) => ({ profitHistory: [{ time: '2024-03-01T00:00:00', value }] })
/**
 * The provider has the same id as the subscription, so data for provider 1 belongs to
 * subscription(1). The account has to match the '1001' that tests select, or the copy would belong
 * to another account.
 */
const subscription = (id: number) =>
  ({ id, providerId: id, externalAccount: 1001, activationStatus: true }) as CopyTradeSubscription

// The token goes into the store only after the screen has settled without it. The role then has to
// be worked out on the open screen, and the way to the subscriptions must not hang on calls for
// which nothing is queued here.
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

const refused = { status: 500, body: { errorCode: 'TechnicalIssues' } }
// Two calls times two ways to fail make four runs: the token or the subscriptions, either without
// an answer or refused with a 500.
test.each(
  [TOKEN, `GET ${S}/subscriptions`].flatMap(lost => (['no answer', refused] as const).map(no => ({ lost, no }))),
)('a follower is shown as one in the end, though $lost fails at first: $no', async ({ lost, no }) => {
  authStore.setState({ accessToken: 'user' })
  const accountOverview = { liveAccounts: [{ accountCode: '1001' }] } as ClientOverview
  accountStageStore.setState({ selectedAccountCode: '1001', accountOverview })
  backEnd.on(TOKEN, backEnd.data({ accessToken: 'portal' }))
  backEnd.on(`GET ${S}/subscriptions`, { body: { items: [subscription(1)] } })
  const answer = lost === TOKEN ? backEnd.data({ accessToken: 'portal' }) : { body: { items: [subscription(1)] } }
  // Takes the place of the good answer queued above for the lost call: two failures, then that
  // same answer. The other call succeeds from the start, so one thing fails at a time.
  backEnd.on(lost, no, no, answer)
  // nextTick and setImmediate stay real, so work queued through them goes on while the faked clock
  // stands still.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  // In the token runs this call already uses up the first of the two failures.
  await fetchPortalToken() // at the start
  renderScreen('COPY_TRADING', CopyTrading)
  // At 9 s the copy orders must still be missing, and by 9 + 12 = 21 s they must be there. That
  // leaves room for two rounds of ten seconds after the first failure.
  await act(() => jest.advanceTimersByTimeAsync(9000))
  expect(screen.queryByText('Copy orders')).toBeNull()
  await act(() => jest.advanceTimersByTimeAsync(12_000))
  jest.useRealTimers()
  expect(screen.getByText('Copy orders')).toBeTruthy()
})

describe('what got no answer and has no button for it is asked for again', () => {
  const METRICS = `GET ${S}/metrics/subscriptions/1`
  const NAMES = `${RANKING}/search`
  const OFFER = `GET ${S}/brief/offers/5`
  const openTab = () => renderScreen('COPY_TRADING', CopyTrading)
  // A case names the call that is lost once, the body it gives next, the text that proves its
  // arrival and the way to the screen that asks. A profit of 12.5 has to show as +12.5, and a fee
  // of 20 with the interval Monthly as 20%(Monthly).
  const cases = [
    { call: METRICS, answer: earned(12.5), shown: '+12.5', open: openTab },
    {
      call: NAMES,
      answer: { items: [{ nm: 'Golden Alpha' }] },
      shown: 'Golden Alpha',
      // The names are asked for without typing, as the count of four calls in a later test shows.
      // Typing 'alp' is what brings the matching name into view once the names have come.
      open() {
        openTab()
        fireEvent.changeText(screen.getByPlaceholderText('Search Signal Sources'), 'alp')
      },
    },
    {
      call: OFFER,
      answer: { id: 5, performance: { fee: 20, interval: 'Monthly' } },
      shown: '20%(Monthly)',
      // The offerId in the route data decides the path that is called, so it has to be the 5 of
      // OFFER.
      open: () => renderScreen('COPY_TRADING_INFO', CopyTradingInfo, { data: { ...subscription(1), offerId: 5 } }),
    },
  ]
  beforeEach(() => {
    authStore.setState({ accessToken: 'user', copyTradeAccessToken: 'portal' })
    accountStageStore.setState({ selectedAccountCode: '1001' })
    // A copy of account 1002 comes in the same answer, so the cases also run with a subscription
    // that is not the selected account's.
    const ofAnother = { ...subscription(2), externalAccount: 1002 }
    backEnd.on(`GET ${S}/subscriptions`, { body: { items: [subscription(1), ofAnother] } })
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  })
  // Real timers have to come back after a failed case too, or later tests that wait with
  // setTimeout would hang.
  afterEach(() => void jest.useRealTimers())
  // The clock moves inside act, so that state changes caused by timers and answers are rendered
  // before the next check.
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

  test.each(cases)('$shown', async ({ call, answer, shown, open }) => {
    backEnd.on(call, 'no answer', { body: answer })
    open()
    // The two waits bracket the repeat: nothing at 9 s, the text at 9 + 2 = 11 s. The second call
    // has to go out and be shown in between.
    await pass(9000)
    expect(screen.queryByText(shown)).toBeNull()
    await pass(2000)
    expect(screen.getByText(shown)).toBeTruthy()
  })

  test('but not once the tab has been left, whenever the role comes', async () => {
    // The role is held until the tab has been left, so its arrival could set off the asking for
    // names from a screen that is no longer in front. In 30 s several repeats would fit; a count
    // below two allows for a first call but for no repeat.
    const slow = held({ body: { items: [subscription(1)] } })
    backEnd.on(`GET ${S}/subscriptions`, slow.answer)
    backEnd.on(NAMES, 'no answer')
    renderScreen('COPY_TRADING', CopyTrading, undefined, ['SIGNAL_PROVIDER_LISTING'])
    await pass(100)
    act(() => rootNavigationRef.navigate('SIGNAL_PROVIDER_LISTING'))
    slow.release()
    await pass(30_000)
    expect(backEnd.calls(NAMES).length).toBeLessThan(2)
  })

  test('once every ten seconds, also when nothing at all gets an answer', async () => {
    const calls = [`GET ${S}/subscriptions`, NAMES]
    for (const call of calls) backEnd.on(call, 'no answer')
    openTab()
    await pass(35_000)
    // Calls at about 0, 10, 20 and 30 s make four within 35 s. Fewer would mean that a lost answer
    // ends the rounds, more that rounds overlap.
    expect(calls.map(call => backEnd.calls(call).length)).toEqual([4, 4])
  })

  test('and a screen reader tells of a failure once, and after each press on "Retry"', async () => {
    backEnd.on(`GET ${S}/subscriptions`, 'no answer')
    // The failure comes 500 ms after the call, so a repeated call is under way for a while before
    // it fails again. That change back and forth is what could make the same failure be read out
    // anew.
    backEnd.on(RANKING, () => new Promise(done => setTimeout(done, 500, 'no answer')))
    const announce = jest.spyOn(screenReader, 'announce')
    openTab()
    // Steps of one second let the screen render in between. A single jump of 35 s inside one act
    // could fold those states together and hide a second announcement.
    for (let second = 0; second < 35; second++) await pass(1000)
    expect([backEnd.calls(RANKING).length, announce.mock.calls.length]).toEqual([4, 1])
    // After a press the user waits for a result, so the same failure is told again. The second
    // that passes next covers the 500 ms until the answer.
    fireEvent.press(screen.getByRole('button', { name: 'Retry' }))
    await pass(1000)
    expect(announce).toHaveBeenCalledTimes(2)
    announce.mockRestore()
  })

  test('the role, also after a pull that has overtaken the first detection', async () => {
    const slow = held({ body: { items: [] } })
    // The first detection is held and will find no copies, the pull gets no answer, and a later
    // repeat finds a copy. The empty list arrives after the newer pull, so it must not settle the
    // role; otherwise the third answer would not be fetched and the copy orders would stay hidden.
    backEnd.on(`GET ${S}/subscriptions`, slow.answer, 'no answer', { body: { items: [subscription(1)] } })
    openTab()
    await pass(100)
    await pull()
    slow.release()
    await pass(11_000)
    expect(screen.getByText('Copy orders')).toBeTruthy()
  })
})

// With one of two readings refused, the known 2 must not pass for the total, so a dash stands
// there and no chart. After the retry the total is 2 + 5 = 7.
test('a total that could not be loaded is no chart without profits, nor the sum of the others', async () => {
  copyTradingStore.setState({ subscriptionData: [subscription(1), subscription(2)] })
  backEnd.on(`GET ${S}/metrics/subscriptions/1`, { body: earned(2) })
  backEnd.on(`GET ${S}/metrics/subscriptions/2`, { status: 500 }, { body: earned(5) })
  renderScreen('SIGNAL_PROVIDER_LISTING', SignalProviderListing)
  await settle()
  expect([screen.queryByRole('img'), screen.getByText('-')]).toEqual([null, expect.anything()])
  await press('Retry')
  // getByRole and getByText throw where nothing matches, so the lookups themselves are the check
  // here and in similar lists below.
  expect([screen.getByRole('img'), screen.getByText('7')]).toBeTruthy()
})

// All three bodies count as answered, so the chart shows and no retry is offered. Without months,
// a profit of 0 or none at all counts as 0: the total stays 2 and the row says +0. A profit of 5
// that cannot be put into months leaves the total unknown, hence the dash, and its row must not
// claim +0.
test.each([
  { left: { totalProfit: 0, profitHistory: null }, total: '2' },
  { left: {}, total: '2' },
  { left: { totalProfit: 5 }, total: '-' },
])('a copy without a list of months ($left) has no total if it has a profit, and nothing to retry', async each => {
  copyTradingStore.setState({ subscriptionData: [subscription(1), subscription(2)] })
  backEnd.on(`GET ${S}/metrics/subscriptions/1`, { body: earned(2) })
  backEnd.on(`GET ${S}/metrics/subscriptions/2`, { body: each.left })
  renderScreen('SIGNAL_PROVIDER_LISTING', SignalProviderListing)
  await settle()
  expect([screen.getByText(each.total), screen.getByText('+2'), screen.getByRole('img')]).toBeTruthy()
  expect([!!screen.queryByText('+0'), !!screen.queryByText('Retry')]).toEqual([each.total === '2', false])
})

test('a copy shows in the lists what it has earned in all, and in its overview what it has earned this month', async () => {
  // The second month is built from today's date, so it is the current one whenever the test runs.
  // The lists add both, 1254.2 - 134.28 = 1119.92, while the overview shows the current month's
  // -134.28.
  const months = [
    { time: '2024-03-01T00:00:00', value: 1254.2 },
    { time: dayjs().format('YYYY-MM-01T00:00:00'), value: -134.28 },
  ]
  backEnd.on(`GET ${S}/metrics/subscriptions/1`, { body: { totalProfit: -134.28, profitHistory: months } })
  // Both accounts have the same clientId, so the name has to be found through externalAccount 1001
  // as well. Taking the first match by client would show 'Another one'.
  backEnd.on(`GET ${S}/accounts`, {
    body: {
      items: [
        { id: 8, clientId: 3, externalAccount: 1003, externalName: 'Another one' },
        { id: 9, clientId: 3, externalAccount: 1001, externalName: 'A. Client' },
      ],
    },
  })
  copyTradingStore.setState({ subscriptionData: [subscription(1)] })
  const { unmount } = renderScreen('SIGNAL_PROVIDER_LISTING', SignalProviderListing)
  await settle()
  expect([screen.getByText('1,119.92'), screen.getByText('+1,119.92')]).toBeTruthy()
  unmount()
  renderScreen('COPY_TRADING_INFO', CopyTradingInfo, { data: { ...subscription(1), clientId: 3 } })
  await settle()
  expect([screen.getByText('-$134.28'), screen.getByText('1001'), screen.getByText('A. Client')]).toBeTruthy()
})

test('a method that is chosen again while a copy is edited keeps its volume', async () => {
  const strategy = { type: 'Fixed', riskRatio: 0.1, direction: 'Direct' }
  renderScreen('EDIT_COPY_TRADE_STRATEGY', EditCopyTradingStrategy, { subscription: { ...subscription(1), strategy } })
  const volumes: string[] = []
  // A round chooses a method, reads the volume and only then may type a new one. The strategy
  // gives 0.1; 0.25 is typed and survives choosing Fixed again; Proportional starts at 1; going
  // back to Fixed gives the strategy's 0.1, not the typed 0.25.
  for (const [method, typed] of [['Fixed', '0.25'], ['Fixed'], ['Proportional'], ['Fixed']] as const) {
    await press(/^Select Copy Method/)
    await press(method)
    await act(() => new Promise(done => setTimeout(done, 250)))
    const field = screen.getByLabelText(/Volume/)
    volumes.push(field.props.value)
    if (typed) fireEvent.changeText(field, typed)
  }
  expect(volumes).toEqual(['0.1', '0.25', '1', '0.1'])
})

test('copied orders that could not be refreshed say so above the old ones', async () => {
  // The first reading brings an order and the pull's reading fails. The old order has to stay,
  // with the offer to retry before it, which is why the pattern below asks for Retry and GOLD in
  // that order.
  backEnd.on(`GET ${S}/followers/1/positions`, { body: { items: [{ position: 7, symbol: 'GOLD' }] } }, { status: 500 })
  renderScreen('COPY_TRADING_INFO', CopyTradingInfo, { data: subscription(1) })
  fireEvent.press(screen.getByRole('tab', { name: 'Orders' }))
  await settle()
  await pull()
  expect(screen.getByTestId('positions')).toHaveTextContent(/Retry.*GOLD/)
})

test('figures of single copies stay when the tab’s own reading ends after theirs', async () => {
  // Answers the pull, and is released only after the listing has been opened. This late list
  // carries neither metrics nor provider details, so storing it as it is would wipe out what the
  // other calls have added.
  const slow = held({ body: { items: [subscription(1)] } })
  backEnd.on(`GET ${S}/subscriptions`, { body: { items: [subscription(1)] } }, slow.answer)
  backEnd.on(`GET ${S}/metrics/subscriptions/1`, { body: { totalProfit: 12.5 } })
  // The profileId 1 is the providerId of subscription(1); through it the avatar path ends up under
  // that copy's refs.
  backEnd.on(RANKING, { body: { items: [{ profileId: 1, accountId: 501, public: { avatarPath: 'a.png' } }] } })
  authStore.setState({ accessToken: 'user', copyTradeAccessToken: 'portal' })
  accountStageStore.setState({ selectedAccountCode: '1001' })
  renderScreen('COPY_TRADING', CopyTrading, undefined, ['SIGNAL_PROVIDER_LISTING'])
  await settle()
  await pull()
  await press(/Copy orders/)
  slow.release()
  await settle()
  expect(copyTradingStore.getState().subscriptionData).toMatchObject([
    { id: 1, metrics: { totalProfit: 12.5 }, refs: { provider: { public: { avatarPath: 'a.png' } } } },
  ])
})

test('a provider that has no offer to copy is told as a failure', async () => {
  // The call succeeds but its list is empty, so there is no offer to open the form with. The user
  // has to be told so, as after a failed call.
  backEnd.on(`GET ${S}/brief/providers/12/offers`, { body: { items: [] } })
  const data = { profileId: 12, accountId: 501 } as ProviderRating
  renderScreen('SIGNAL_PROVIDER_PROFIT_DETAIL', SignalProviderProfitDetail, { data })
  // The first of possibly several Copy buttons is pressed. The fallback is there because an
  // indexed element may be undefined to the type checker.
  fireEvent.press(screen.getAllByRole('button', { name: 'Copy' })[0] ?? screen.root)
  await settle()
  expect(toastStore.getState().text).toBe('System Error occur')
})

// An empty field and a zero with decimals are both no volume above 0. The message shows that it is
// the volume that stops Next, and the checkbox is ticked beforehand so that it cannot be the
// reason.
test.each(['', '0.0'])('the form keeps a volume of %j', async volume => {
  const params = { provider: { profileId: 12, accountId: 501, accountName: 'Alpha' }, offer: { id: 5 } }
  renderScreen('COPY_TRADING_SETTING', CopyTradingSetting, params, ['COPY_TRADING_SETTING_CONFIRM'])
  fireEvent.press(screen.getByRole('checkbox'))
  fireEvent.changeText(screen.getByLabelText('Trade Volume Multiplier'), volume)
  await press('Next')
  expect(screen.getByText('Value must be greater than 0')).toBeTruthy()
  expect(openRoute()?.name).toBe('COPY_TRADING_SETTING')
})

// The limit is five active copies, not counting the one to be activated. Ids 1 to 5 contain
// subscription 1 itself, which leaves four others and room for it; ids 2 to 6 are five others, so
// a reminder comes instead.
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

test('a pull works the role out again', async () => {
  authStore.setState({ accessToken: 'user', copyTradeAccessToken: 'portal' })
  accountStageStore.setState({ selectedAccountCode: '1001' })
  // The refused first reading leaves the role open. The pull has to ask again at once, without the
  // wait for the next round.
  backEnd.on(`GET ${S}/subscriptions`, { status: 500 }, { body: { items: [subscription(1)] } })
  renderScreen('COPY_TRADING', CopyTrading)
  await settle()
  expect(screen.queryByText('Copy orders')).toBeNull()
  await pull()
  expect(screen.getByText('Copy orders')).toBeTruthy()
})

test.each([
  ['switches the account', () => accountStageStore.setState({ selectedAccountCode: '1002' })],
  ['ends the last copy', () => removeSubscription(1)],
])('who %s sees a chosen tab and that it loads, until the portal has told what it has', async (_, change) => {
  // The reading after the change is held, so the state in between can be looked at: the old
  // provider is gone, but it is not yet known whether there are copies.
  const slow = held({ body: { items: [] } })
  backEnd.on(`GET ${S}/subscriptions`, { body: { items: [subscription(1)] } }, slow.answer)
  backEnd.on(
    RANKING,
    { body: { items: [{ profileId: 1, accountId: 501, accountName: 'Alpha' }] } },
    { body: { items: [] } },
  )
  authStore.setState({ accessToken: 'user', copyTradeAccessToken: 'portal' })
  accountStageStore.setState({ selectedAccountCode: '1001' })
  renderScreen('COPY_TRADING', CopyTrading)
  // Tells in this order whether the old provider, the loading notice and a retry are on screen. In
  // the end all three are false, since an empty answer is neither loading nor a failure.
  const signs = () => ['Alpha', /^Loading copy/, 'Retry'].map(text => !!screen.queryByText(text))
  const chosen = (name: string) => screen.getByRole('tab', { name, selected: true })
  await settle()
  expect([signs(), chosen('Active Subscriptions')]).toEqual([[true, false, false], expect.anything()])
  act(change)
  await pull()
  // With no copy known, the tab of active subscriptions cannot stay chosen, so the choice has to
  // move to another tab while loading goes on.
  expect([signs(), chosen('Most Copied')]).toEqual([[false, true, false], expect.anything()])
  slow.release()
  await settle()
  expect(signs()).toEqual([false, false, false])
})

test("the fee card shows no other provider's income, however late it comes", async () => {
  const income = (value: number) => ({ body: { feesHistory: [{ time: '2024-03', value }] } })
  const late = held(income(22))
  backEnd.on(`GET ${S}/metrics/providers/1`, income(11))
  backEnd.on(`GET ${S}/metrics/providers/2`, late.answer)
  backEnd.on(`GET ${S}/metrics/providers/3`, income(33))
  renderScreen('COPY_TRADING', ProviderTradingMetricsOverview)
  // The provider changes while the screen stays open: 1 is answered, 2 is still waiting and shows
  // a dash instead of the $11 before it, 3 is answered.
  for (const [i, total] of ['$11', '-', '$33'].entries()) {
    act(() => copyTradingStore.setState({ adminProvider: { id: i + 1 } as CopyTradeProvider }))
    await settle()
    expect(screen.getByText(total)).toBeTruthy()
  }
  // Provider 2's income of 22 arrives while provider 3 is shown. It has to be dropped, or $22
  // would replace $33.
  late.release()
  await settle()
  expect(screen.getByText('$33')).toBeTruthy()
})

test('a fee income that could not be loaded is asked for by its button, a pull and a return, until it is there', async () => {
  const METRICS = `GET ${S}/metrics/providers/1`
  // The provider's account is the selected one and the list of copies is empty, so the tab opens
  // for a provider and shows the fee income.
  const provider = { id: 1, externalAccount: 1001 }
  authStore.setState({ accessToken: 'user', copyTradeAccessToken: 'portal' })
  accountStageStore.setState({ selectedAccountCode: '1001' })
  backEnd.on(`GET ${S}/subscriptions`, { body: { items: [] } })
  backEnd.on(`GET ${S}/providers`, { body: { items: [provider] } })
  backEnd.on(RANKING, { body: { items: [] } })
  const down = { status: 500 }
  backEnd.on(METRICS, down, down, down, { body: { feesHistory: [{ time: '2024-03', value: 11 }] } })
  renderScreen('COPY_TRADING', CopyTrading)
  await settle()
  const comeBack = () => act(() => appState.set('active'))
  // Opening the tab makes the first call. The button, a pull and a return to the app make the
  // second, third and fourth, and the fourth brings $11. After that a pull and a return leave the
  // count at 4, as the income is already there.
  for (const [ask, times] of [
    [() => press('Retry'), 2],
    [pull, 3],
    [comeBack, 4],
    [pull, 4],
    [comeBack, 4],
  ] as const) {
    await ask()
    await settle()
    expect([backEnd.calls(METRICS).length, !!screen.queryByText('$11')]).toEqual([times, times === 4])
  }
})

// Archived after a lost answer means that the first try got through. It stays silent if Keep is
// chosen again, because the copy ended that way. With Close chosen for the second try, or with no
// earlier try at all, it did not end as chosen, and the user is told.
test.each([
  { first: 'no answer' as const, again: 'Keep', told: '' },
  { first: 'no answer' as const, again: 'Close', told: 'Subscription is archived' },
  { first: undefined, again: 'Keep', told: 'Subscription is archived' },
])('a subscription that has ended already is left, and silently only where it ended as chosen (%#)', async each => {
  const END = `DELETE ${S}/subscriptions/1`
  const hasEnded = { status: 400, body: { errorCode: 'SubscriptionArchived' } }
  // Without a first failure the spread adds nothing, and the very first call finds the
  // subscription archived.
  backEnd.on(END, ...(each.first ? [each.first] : []), hasEnded)
  copyTradingStore.setState({ subscriptionData: [subscription(1), subscription(2)] })
  renderScreen('CANCEL_COPY_TRADE', CancelCopyTrade, { subscription: subscription(1) })
  const choose = async (title: string) => {
    await press(/^Remaining Copies/)
    await press(title)
    await act(() => new Promise(done => setTimeout(done, 250)))
  }
  fireEvent.press(screen.getByRole('checkbox'))
  await choose('Keep')
  if (each.first) {
    await press('Unsubscribe')
    expect(openRoute()?.name).toBe('CANCEL_COPY_TRADE')
    // Clears the toast of the lost first try, so that the last check sees what the second try has
    // told.
    act(() => toastStore.setState({ text: '' }))
    if (each.again !== 'Keep') await choose(each.again)
    await act(() => new Promise(done => setTimeout(done, 1050)))
  }
  await press('Unsubscribe')
  expect([openRoute()?.name, toastStore.getState().text]).toEqual(['MAIN', each.told])
  // Whatever was told, the ended copy leaves the store and the other one stays.
  expect(copyTradingStore.getState().subscriptionData.map(({ id }) => id)).toEqual([2])
})

describe('the settings tab', () => {
  const READ = `GET ${S}/subscriptions/1`
  const openSettings = (fields: Partial<CopyTradeSubscription>) => {
    renderScreen('COPY_TRADING_INFO', CopyTradingInfo, { data: { ...subscription(1), ...fields } })
    fireEvent.press(screen.getByRole('tab', { name: 'Copy Settings' }))
  }
  // Runs the alert's confirm handler straight from the store instead of pressing a button in it,
  // and waits for the handler before settling. Tests that need the state in between call the
  // handler themselves.
  async function confirm(button: string) {
    await press(button)
    await act(async () => systemContextStore.getState().warningAlert?.onConfirmBtnClick?.())
    await settle()
  }

  // The reading after a deletion gives no rules in either case, so the screen has to go on from
  // the list it has sent itself.
  test.each([{ status: 500 }, { body: {} }])(
    'a deleted rule stays deleted when the reading gives %j',
    async reading => {
      const RISKS = `PATCH ${S}/subscriptions/1/risks`
      const [first, second, third] = ['TotalLoss', 'TotalProfit', 'FloatingLoss'].map(parameter => ({
        parameter,
        threshold: 500,
        subscriptionAction: 'Suspend',
        tradingAction: 'KeepAll',
      }))
      backEnd.on(RISKS, { body: {} })
      backEnd.on(READ, reading)
      openSettings({ risks: { rules: [first, second, third] } } as Partial<CopyTradeSubscription>)
      await confirm('Delete Rule, Rule2')
      expect(systemContextStore.getState().warningAlert).toBeUndefined()
      await confirm('Delete Rule, Rule1')
      // A deletion sends the whole remaining list. Rule2 goes first and leaves [first, third];
      // deleting Rule1 then leaves [third]. Had the second rule come back, the last call would
      // have contained it.
      expect(backEnd.received(RISKS)).toEqual([{ rules: [first, third] }, { rules: [third] }])
    },
  )

  // Without an activationTime the copy has never run, so the alert spells out volume and direction
  // on lines of their own. With one, the pattern demands a single line, since a dot does not match
  // a line break.
  test.each([
    { activationTime: undefined, told: /Copies' volumes: 0.5\nCopy Direction: Reverse$/ },
    { activationTime: '2024-03-01T05:00:00', told: /^.*$/ },
  ])('who activates a copy that never ran reads its strategy ($activationTime)', async ({ activationTime, told }) => {
    const strategy = { type: 'Fixed', riskRatio: 0.5, direction: 'Reverse' }
    openSettings({ activationStatus: false, activationTime, strategy })
    await press('Activate')
    expect(systemContextStore.getState().warningAlert?.description).toMatch(told)
  })

  test('after a lost answer no rule can be changed before all have been read again', async () => {
    const rule = { parameter: 'TotalLoss', threshold: 500, subscriptionAction: 'Suspend', tradingAction: 'KeepAll' }
    // The portal has carried out the deletion although its answer was lost, so this reading has no
    // rules left.
    const slow = held({ body: { ...subscription(1), risks: { rules: [] } } })
    backEnd.on(`PATCH ${S}/subscriptions/1/risks`, 'no answer')
    backEnd.on(READ, slow.answer)
    openSettings({ risks: { rules: [rule] } } as Partial<CopyTradeSubscription>)
    await press('Delete Rule, Rule1')
    // The handler is not awaited: the reading is still held, and the state until its release is
    // what the next check looks at.
    await act(async () => void systemContextStore.getState().warningAlert?.onConfirmBtnClick?.())
    await settle()
    // The global loading state covers the time in which the rules are uncertain. A change made
    // from the old list would send rules that may be gone already.
    expect(systemContextStore.getState().globalLoading).toBe(true)
    slow.release()
    await settle()
    expect(systemContextStore.getState().globalLoading).toBe(false)
    expect(screen.queryByText('Rule1')).toBeNull()
  })

  test('a subscription that turns out to be on no longer shows as paused', async () => {
    // The refusal says that the subscription is on already. The screen has to take over the state
    // that it then reads, not keep the paused one it was opened with.
    backEnd.on(`POST ${S}/subscriptions/1/activate`, { status: 400, body: { errorCode: 'SubscriptionActivated' } })
    backEnd.on(READ, { body: subscription(1) })
    openSettings({ activationStatus: false })
    await confirm('Activate')
    expect(screen.queryByText('Copy Paused')).toBeNull()
  })
})

test.each([
  { case: 'another provider', profileId: 6, leadsTo: 'SIGNAL_PROVIDER_PROFIT_DETAIL' },
  { case: 'one that is copied already', profileId: 5, leadsTo: 'SIGNAL_PROVIDER_PROFIT_DETAIL' },
  { case: 'a copy that was begun', profileId: 4, leadsTo: 'COPY_TRADING_SETTING' },
])('with five copies there is room for none but one that was begun: $case', async ({ profileId, leadsTo }) => {
  // Copy 4 is begun but off, and 1, 2, 3 and 5 are active, which makes five in all. Provider 6
  // would be a sixth and 5 is active already, so both get an alert and stay; 4 takes up its own
  // place and goes on to the form.
  const begun = { ...subscription(4), activationStatus: false }
  copyTradingStore.setState({ subscriptionData: [begun, ...[1, 2, 3, 5].map(subscription)] })
  backEnd.on(`GET ${S}/brief/providers/${profileId}/offers`, { body: { items: [{ id: 5 }] } })
  const data = { profileId, accountId: 501 } as ProviderRating
  renderScreen('SIGNAL_PROVIDER_PROFIT_DETAIL', SignalProviderProfitDetail, { data }, ['COPY_TRADING_SETTING'])
  fireEvent.press(screen.getAllByRole('button', { name: 'Copy' })[0] ?? screen.root)
  await settle()
  expect([openRoute()?.name, !!systemContextStore.getState().warningAlert]).toEqual([
    leadsTo,
    leadsTo !== 'COPY_TRADING_SETTING',
  ])
})

test('a chart tells screen readers the amounts that it shows', () => {
  const chartData = [
    { month: '2026-11', returnChange: 1328.2 },
    { month: '2026-12', returnChange: -151.74 },
  ]
  renderScreen('SIGNAL_PROVIDER_LISTING', () => <ProviderInvestmentBarChart chartData={chartData} />)
  // The name holds month names and amounts with two decimals, so 1328.2 is read as 1328.20, and a
  // loss keeps its minus sign.
  expect(screen.getByRole('img')).toHaveAccessibleName('November 1328.20, December -151.74')
})

test('under a date chip stand its own figures or an offer to retry, never what looks like no profit', async () => {
  const HISTORY = 'GET /copytrade/rating/api/history/501'
  const points = (rt: number) => ({ body: [{ id: 1, sp: '1', tp: '2026-11-02T00:00:00Z', rt }] })
  const [month, week] = [held(points(22)), held(points(33))]
  // One answer per request for the profit chart: the opening gets 11, the month chip a refusal,
  // its retry the held 22 and the week chip the held 33. The monthly chart is refused twice before
  // it has figures, so both charts can offer a retry at once.
  backEnd.on(`${HISTORY}/charts`, points(11), { status: 500 }, month.answer, week.answer)
  backEnd.on(`${HISTORY}/monthly`, { status: 500 }, { status: 500 }, { body: [{ month: '2026-11', returnChange: 4 }] })
  authStore.setState({ accessToken: 'user', copyTradeAccessToken: 'portal' })
  const data = { accountId: 501 } as ProviderRating
  renderScreen('SIGNAL_PROVIDER_PROFIT_DETAIL', SignalProviderProfitDetail, { data })
  await settle()
  const charts = () => screen.queryAllByRole('img').map(({ props }) => String(props['aria-label']))
  const retries = () => screen.queryAllByRole('button', { name: 'Retry' })
  // Presses the topmost Retry. While the profit chart has failed that is its own; once it has
  // loaded, the monthly chart's is the one left.
  const retryFirst = async () => {
    fireEvent.press(screen.getAllByText('Retry')[0] ?? screen.root)
    await settle()
  }
  expect([charts(), retries()]).toEqual([[expect.stringMatching(/^Profit.* 11.00$/)], [expect.anything()]])
  await press('1 Month')
  await settle()
  // The 11 of the whole history must not stay under the month chip after its reading has failed.
  expect([charts(), retries()]).toEqual([[], [expect.anything(), expect.anything()]])
  await retryFirst()
  expect(retries()[0]).toBeBusy()
  month.release()
  await settle()
  await retryFirst()
  expect(charts()).toEqual([expect.stringMatching(/^Profit.* 22.00$/), expect.stringMatching(/November 4.00$/)])
  // While the week is still loading, the month's 22 is taken away and the monthly chart, which
  // does not depend on the chip, stays.
  await press('week')
  expect(charts()).toEqual([expect.stringMatching(/November 4.00$/)])
  week.release()
  await settle()
  expect(charts()[0]).toMatch(/^Profit.* 33.00$/)
})
