/*
 * Tests the IB home page as a whole, against a faked back end, network and app state. `open`
 * renders the page and selects Ann, which sets off the first load, so the first summary request in
 * a test is usually that one. Answers given to `backEnd.on` are used in order, one for each
 * request. The tests check what was asked for as well as what is shown, since much here concerns
 * loads that overtake, repeat or fail.
 */
import dayjs from 'dayjs'
import { initCurrentSelectedIbAccount } from '@/core/account'
import { watchAccount } from '@/core/account/watch'
import type { ClientOverview } from '@/core/api/types'
import { accountStageStore, authStore, ibHomeStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import {
  act,
  appState,
  backEnd,
  fireEvent,
  network,
  openRoute,
  press,
  pull,
  renderScreen,
  screen,
  settle,
} from '@/testing'
import { held } from '@/testing/account'
import { IBHomePage } from './IBHomePage'

const SUMMARY = 'GET /api/cs/comm/team-pf/stat'
const MONTHLY = 'GET /api/cs/v1/commissions/team-performance/monthly'
const SHARES = 'GET /api/cs/comm/team-pf/clt-trade'
const [ann, bob] = [
  { aeCode: '1', name: 'Ann' },
  { aeCode: '2', name: 'Bob' },
]
const deposits = (deposit: number) => backEnd.data({ deposit })
const refusal = backEnd.refusal('CS-100')
const lastMonth = dayjs().subtract(1, 'month')

beforeEach(() => {
  // The same id is expected as `companyId` in the query of the summary.
  authStore.setState({ companyId: '10' })
  backEnd.on(SUMMARY, deposits(100))
  backEnd.on(MONTHLY, backEnd.data([{ year: 2026, month: 1, volume: 5 }]))
  // The answer carries the code of the IB that was asked for, so the screen itself shows whose
  // shares it holds.
  backEnd.on(SHARES, ({ query }) => backEnd.data([{ symbolGroup: `GOLD of ${query.aeCode}`, volume: 100 }]))
})

async function pick(node: typeof ann) {
  // Sets the selected IB and the request to load it in one step, as the page finds them after a
  // choice elsewhere.
  act(() => ibHomeStore.setState({ currentSelectedIb: node, newSelectedIb: { aeNodeData: node, forceUpdateIb: true } }))
  await settle()
}
async function open() {
  // The route at the end is the report that the last test opens.
  const view = renderScreen('IB_HOME_BTM_TAB', IBHomePage, undefined, ['IB_REPORT_OPEN_POS_LIST'])
  await pick(ann)
  return view
}
/** It slides out. */
const sheetGone = () => act(() => new Promise(done => setTimeout(done, 300)))
const tile = () => screen.getByTestId('deposits')
const isChosen = (name: string) => !!screen.queryByRole('button', { name, selected: true })

test('a chip loads its period; when that is refused, chip and figures spring back, and the user is told', async () => {
  await open()
  // 'last month' gets the 200 and 'today' the refusal.
  backEnd.on(SUMMARY, deposits(200), refusal)
  await press('last month')
  // Index 0 is the load made by `open`, so 1 is the one for the chip.
  expect(backEnd.received(SUMMARY)[1]).toEqual({
    ...{ aeCode: '1', ccy: 'USD', companyId: '10', mode: 'A', version: 'v4' },
    ...{ fromDate: lastMonth.format('YYYY-MM-01'), toDate: lastMonth.endOf('month').format('YYYY-MM-DD') },
  })
  await press('today')
  // The monthly figures were asked for twice, on opening and for last month. The refused summary
  // of 'today' didn't lead to a third request.
  expect([isChosen('last month'), isChosen('today'), backEnd.calls(MONTHLY).length]).toEqual([true, false, 2])
  expect(tile()).toHaveTextContent(/\$200/)
  expect(toastStore.getState().text).toMatch('System Error occur')
})

test.each([
  { what: 'a refresh loads the new day', comeBack: () => pull(), isNew: true },
  { what: "the app's return loads the new day", comeBack: () => appState.set('active'), isNew: true },
  { what: 'the chip goes out when that fails', comeBack: () => appState.set('active'), isNew: false },
])('"today" isn\'t lit above the figures of yesterday: $what', async ({ comeBack, isNew }) => {
  const ANNOUNCEMENTS = 'GET /app/app-api/content/announcements'
  backEnd.on(ANNOUNCEMENTS, backEnd.data([{ id: 1, title: 'Holiday' }]), backEnd.data([{ id: 2, title: 'New hours' }]))
  // Set before the page opens, so that the announcements are loaded with a token.
  act(() => authStore.setState({ accessToken: 'token' }))
  await open()
  screen.getByText('Holiday')
  await press('today')
  const [today, tomorrow] = [0, 1].map(days => dayjs().add(days, 'day').format('YYYY-MM-DD')) as [string, string]
  act(() => appState.set('active')) // the same day: nothing to load
  // One request after the first: the chip's. Coming back on the same day added none.
  expect(backEnd.received(SUMMARY).slice(1)).toMatchObject([{ toDate: today }])
  if (!isNew) backEnd.on(SUMMARY, refusal)
  const now = dayjs().add(1, 'day').toDate()
  // Moves the clock on by a day. The functions in `doNotFake` stay real, so waits that rest on
  // them still end.
  jest.useFakeTimers({ now, doNotFake: ['setTimeout', 'setImmediate', 'nextTick', 'performance'] })
  await act(async () => void (await comeBack()))
  await settle()
  expect(backEnd.received(SUMMARY).slice(2)).toMatchObject([{ fromDate: tomorrow, toDate: tomorrow }])
  // The announcements are renewed even where the summary is refused.
  screen.getByText('New hours')
  // After a failure the old period stays on the screen with its old figures, and only the chip
  // goes out, because those dates are no longer today.
  const shown = isNew ? tomorrow : today
  expect([isChosen('today'), !!screen.queryByText(`${shown} to ${shown}`)]).toEqual([isNew, true])
  jest.useRealTimers()
})

async function choose(field: RegExp, option: string) {
  await press(field)
  fireEvent.press(screen.getByRole('button', { name: option }))
  // Waits in real time for the selector's sheet to close before the next step.
  await act(() => new Promise(done => setTimeout(done, 250)))
  await settle()
}

test("a team is all of it, and one that earned nothing doesn't show the IB's own commission", async () => {
  // The team's figure is null beside a personal one of 70, so falling back from one to the other
  // would show $70.
  backEnd.on(SUMMARY, backEnd.data({ tradeCommRebate: 70, tradeCommRebateTeam: null }))
  await open()
  expect(screen.getByTestId('fixedCommission')).toHaveTextContent(/\$70/)
  await choose(/^all/, 'Directly under')
  await choose(/^personal/, 'Group')
  expect(screen.getByTestId('fixedCommission')).toHaveTextContent(/^\$0/)
  await choose(/^Group/, 'personal')
  // Opening asks for mode A and 'Directly under' for D. The group goes back to A, and returning to
  // personal brings D again, so the choice of mode outlives the group.
  expect(backEnd.received(SUMMARY).map(query => (query as { mode: string }).mode)).toEqual(['A', 'D', 'A', 'D'])
  await sheetGone()
})

test('behind the sign of the dollar stand dollars, also of accounts in cents', async () => {
  const accountOverview = {
    ibAccounts: [{ accountCode: '1', accountType: 1, balance: 3200, ccy: 'USD' }],
    liveAccounts: [{ accountCode: '2', balance: 50_000, ccy: 'USC' }],
  }
  accountStageStore.setState({ accountOverview: accountOverview as unknown as ClientOverview })
  // In USC the deposit of 145,080 has to read $1,450.8, and the missing withdrawal $0. The volume
  // isn't money, so its 300 isn't divided by 100.
  backEnd.on(SUMMARY, backEnd.data({ deposit: 145_080, withdrawal: null, volume: 300 }))
  await open()
  await choose(/^USD$/, 'USC')
  // The D that ends the first pattern begins the tile's title, so no further digit can follow the
  // 8.
  for (const [name, text] of Object.entries({ deposits: /^\$1,450.8D/, withdrawals: /^\$0/, volume: /^300/ }))
    expect(screen.getByTestId(name)).toHaveTextContent(text)
  // 3,200 in USD and 50,000 in USC, which is 500 dollars, make 3,700.
  await press(/USD\$3,700$/)
  expect(screen.getByText('USD $500')).toBeTruthy()
  await sheetGone()
})

test('a failed chart empties only its own card, and does not look like a year without trades', async () => {
  await open()
  // The pull gets the refusal, and the retry an empty list.
  backEnd.on(MONTHLY, refusal, backEnd.data([]))
  await pull()
  // The notice for a lack of figures must not stand in for a failure; it appears only after the
  // retry has brought an empty list.
  expect(screen.queryByText('No record found')).toBeNull()
  expect(screen.getByText('GOLD of 1')).toBeTruthy()
  await press('Retry')
  await settle()
  expect(screen.getByText('No record found')).toBeTruthy()
})

test("a summary that comes after the next IB's changes nothing", async () => {
  // Holds back Ann's summary until `release`, by which time Bob's has arrived.
  const late = held(deposits(100))
  backEnd.on(SUMMARY, late.answer, deposits(200))
  await open()
  await pick(bob)
  late.release()
  await settle()
  expect(ibHomeStore.getState().currentSelectedIb).toBe(bob)
  expect(tile()).toHaveTextContent(/\$200/)
  expect(screen.getByText('GOLD of 2')).toBeTruthy()
  // The one request is Bob's: Ann's late summary no longer sets off her charts.
  expect(backEnd.calls(MONTHLY)).toHaveLength(1)
})

test("a refresh during a load repeats that load, and its failure takes the last IB's figures away", async () => {
  await open()
  // Ann's last month and Bob's load stay unanswered, and the pull is refused.
  backEnd.on(SUMMARY, 'never', 'never', refusal)
  fireEvent.press(screen.getByRole('button', { name: 'last month' }))
  await pick(bob)
  await pull()
  const [, ...later] = backEnd.received(SUMMARY)
  // The pull repeats Bob's pending request to the letter, with the period chosen before him,
  // although no load of that period had finished.
  expect(later.at(-1)).toEqual(later.at(-2))
  expect(later.at(-1)).toMatchObject({ aeCode: '2', fromDate: lastMonth.format('YYYY-MM-01') })
  // A dash takes the place of the figure, directly before the title. Ann's $100 would be wrong
  // under Bob's name.
  expect(tile()).toHaveTextContent('-Deposits')
  // One for each of the two charts; the card of the summary offers none.
  expect(screen.getAllByRole('button', { name: 'Retry' })).toHaveLength(2)
})

test('a load whose screen has gone selects no IB', async () => {
  const late = held(deposits(100))
  backEnd.on(SUMMARY, late.answer)
  ;(await open()).unmount()
  // Somebody else selects Bob after the page has gone, so a late answer that still took effect
  // would put Ann back.
  ibHomeStore.setState({ currentSelectedIb: bob })
  late.release()
  await settle()
  expect(ibHomeStore.getState().currentSelectedIb).toBe(bob)
})

test.each([
  ['a pull', () => pull()],
  ['the network', () => network.set({ isConnected: true })],
  ['the foreground', () => appState.set('active')],
  [
    'a retry, which the cards offer',
    () => screen.getAllByRole('button', { name: 'Retry' }).map(retry => fireEvent.press(retry)),
  ],
])("a tree that didn't load comes with %s", async (_, comeBack) => {
  // Starts the account watch that runs outside the page; `end` stops it before the last check.
  const end = watchAccount(() => {})
  await settle()
  const accountOverview = { ibAccounts: [{ accountCode: '1', accountType: 1 }], liveAccounts: [] }
  accountStageStore.setState({
    accountOverview: accountOverview as unknown as ClientOverview,
    selectedAccountCode: '1',
  })
  backEnd.on('GET /api/cs/ae/list', backEnd.data([ann]))
  // The first search fails and the next one finds Ann, so the page can fill only if something asks
  // again.
  backEnd.on('GET /api/cs/ae/search', 'no answer', backEnd.data([ann]))
  // Doesn't go through `open`, which would select Ann directly and hide whether the tree was
  // loaded.
  await initCurrentSelectedIbAccount()
  renderScreen('IB_HOME_BTM_TAB', IBHomePage)
  // Without a selected IB there is nobody to report on, so the button is disabled until the tree
  // has come.
  expect(screen.getByRole('button', { name: 'Report' })).toBeDisabled()
  await act(async () => void (await comeBack()))
  await settle()
  end()
  expect(tile()).toHaveTextContent(/\$100/)
})

test('a report opens for the IB and the period on the screen', async () => {
  await open()
  await press('last month')
  await press('Report')
  await press('Open Position')
  expect(openRoute()).toMatchObject({ name: 'IB_REPORT_OPEN_POS_LIST' })
  // The IB and the dates come from the page, while the other filters start at fixed values.
  expect(openRoute()?.params).toEqual({
    ...{ aeNode: '1', fromDate: lastMonth.format('YYYY-MM-01'), toDate: lastMonth.endOf('month').format('YYYY-MM-DD') },
    ...{ accountGroup: 'ALL', ccy: 'ALL', leverage: 'ALL', platformId: 0 },
  })
  await sheetGone()
})
