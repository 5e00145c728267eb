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
  authStore.setState({ companyId: '10' })
  backEnd.on(SUMMARY, deposits(100))
  backEnd.on(MONTHLY, backEnd.data([{ year: 2026, month: 1, volume: 5 }]))
  backEnd.on(SHARES, ({ query }) => backEnd.data([{ symbolGroup: `GOLD of ${query.aeCode}`, volume: 100 }]))
})

async function pick(node: typeof ann) {
  act(() => ibHomeStore.setState({ currentSelectedIb: node, newSelectedIb: { aeNodeData: node, forceUpdateIb: true } }))
  await settle()
}
async function open() {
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
  backEnd.on(SUMMARY, deposits(200), refusal)
  await press('last month')
  expect(backEnd.received(SUMMARY)[1]).toEqual({
    ...{ aeCode: '1', ccy: 'USD', companyId: '10', mode: 'A', version: 'v4' },
    ...{ fromDate: lastMonth.format('YYYY-MM-01'), toDate: lastMonth.endOf('month').format('YYYY-MM-DD') },
  })
  await press('today')
  expect([isChosen('last month'), isChosen('today'), backEnd.calls(MONTHLY).length]).toEqual([true, false, 2])
  expect(tile()).toHaveTextContent(/\$200/)
  expect(toastStore.getState().text).toMatch('System Error occur')
})

test('"today" is the day of the refresh', async () => {
  await open()
  await press('today')
  const [today, tomorrow] = [0, 1].map(days => dayjs().add(days, 'day'))
  expect(backEnd.received(SUMMARY).at(-1)).toMatchObject({ toDate: today?.format('YYYY-MM-DD') })
  jest.useFakeTimers({ now: tomorrow?.toDate(), doNotFake: ['setTimeout', 'setImmediate', 'nextTick', 'performance'] })
  await pull()
  jest.useRealTimers()
  expect(backEnd.received(SUMMARY).at(-1)).toMatchObject({
    fromDate: tomorrow?.format('YYYY-MM-DD'),
    toDate: tomorrow?.format('YYYY-MM-DD'),
  })
})

test("a team that earned nothing doesn't show the IB's own commission", async () => {
  backEnd.on(SUMMARY, backEnd.data({ tradeCommRebate: 70, tradeCommRebateTeam: null }))
  await open()
  expect(screen.getByTestId('fixedCommission')).toHaveTextContent(/\$70/)
  await press(/^personal/)
  fireEvent.press(screen.getByRole('button', { name: 'Group' }))
  await act(() => new Promise(done => setTimeout(done, 250)))
  await settle()
  expect(screen.getByTestId('fixedCommission')).toHaveTextContent(/^\$0/)
  await sheetGone()
})

test('a failed chart empties only its own card, and does not look like a year without trades', async () => {
  await open()
  backEnd.on(MONTHLY, refusal, backEnd.data([]))
  await pull()
  expect(screen.queryByText('No record found')).toBeNull()
  expect(screen.getByText('GOLD of 1')).toBeTruthy()
  await press('Retry')
  await settle()
  expect(screen.getByText('No record found')).toBeTruthy()
})

test("a summary that comes after the next IB's changes nothing", async () => {
  const late = held(deposits(100))
  backEnd.on(SUMMARY, late.answer, deposits(200))
  await open()
  await pick(bob)
  late.release()
  await settle()
  expect(ibHomeStore.getState().currentSelectedIb).toBe(bob)
  expect(tile()).toHaveTextContent(/\$200/)
  expect(screen.getByText('GOLD of 2')).toBeTruthy()
  expect(backEnd.calls(MONTHLY)).toHaveLength(1)
})

test("a refresh during a load repeats that load, and its failure takes the last IB's figures away", async () => {
  await open()
  backEnd.on(SUMMARY, 'never', 'never', refusal)
  fireEvent.press(screen.getByRole('button', { name: 'last month' }))
  await pick(bob)
  await pull()
  const [, ...later] = backEnd.received(SUMMARY)
  expect(later.at(-1)).toEqual(later.at(-2))
  expect(later.at(-1)).toMatchObject({ aeCode: '2', fromDate: lastMonth.format('YYYY-MM-01') })
  expect(tile()).toHaveTextContent('-Deposits')
  expect(screen.getAllByRole('button', { name: 'Retry' })).toHaveLength(2)
})

test('a load whose screen has gone selects no IB', async () => {
  const late = held(deposits(100))
  backEnd.on(SUMMARY, late.answer)
  ;(await open()).unmount()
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
  const end = watchAccount(() => {})
  await settle()
  const accountOverview = { ibAccounts: [{ accountCode: '1', accountType: 1 }], liveAccounts: [] }
  accountStageStore.setState({
    accountOverview: accountOverview as unknown as ClientOverview,
    selectedAccountCode: '1',
  })
  backEnd.on('GET /api/cs/ae/list', backEnd.data([ann]))
  backEnd.on('GET /api/cs/ae/search', 'no answer', backEnd.data([ann]))
  await initCurrentSelectedIbAccount()
  renderScreen('IB_HOME_BTM_TAB', IBHomePage)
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
  expect(openRoute()?.params).toEqual({
    ...{ aeNode: '1', fromDate: lastMonth.format('YYYY-MM-01'), toDate: lastMonth.endOf('month').format('YYYY-MM-DD') },
    ...{ accountGroup: 'ALL', ccy: 'ALL', leverage: 'ALL', platformId: 0 },
  })
  await sheetGone()
})
