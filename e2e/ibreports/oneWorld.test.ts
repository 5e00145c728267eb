// The sandbox's replies among themselves: where two screens tell of the same thing, they tell the same.
import assert from 'node:assert/strict'
import { type TestContext, test } from 'node:test'
import dayjs from 'dayjs'
import type { Book } from '../../sandbox/world/books'
import { startSandbox } from '../../scripts/sandbox.mjs'
import { S } from '../portal'

/**
 * The values are typed as numbers, though fields such as ccy, cltCode and cltName carry text; that
 * is why ccy goes through String() before it is compared.
 */
type Row = Record<string, number>
type Reply = { resultSet: Row[]; extra: Row }

const day = (daysAgo: number) => dayjs().subtract(daysAgo, 'day').format('YYYY-MM-DD')
/**
 * A row without the field adds NaN, which spoils the total, so a renamed or missing field fails
 * the comparison instead of counting as 0.
 */
const sum = (rows: Row[], field: string) => rows.reduce((all, row) => all + (row[field] ?? Number.NaN), 0)
/** The same of rows whose accounts count in dollars or in cents. */
const dollars = (rows: Row[], field: string) =>
  rows.reduce((all, row) => all + (row[field] ?? Number.NaN) / (String(row.ccy) === 'USC' ? 100 : 1), 0)

/** Each is a sum of rounded amounts: a cent doesn't count. */
function assertAgree(what: string, ...amounts: unknown[]) {
  // Amounts become whole cents first, so the tolerance below is counted in integers: 10.004 gives
  // 1000 and 10.006 gives 1001, one cent apart, which passes; 10.00 and 10.02 differ by 2 and
  // fail.
  const cents = amounts.map(amount => Math.round(Number(amount) * 100))
  // The first amount must not round to zero, otherwise screens that all show nothing would agree.
  // NaN from a missing figure fails too, since a comparison with NaN is false.
  assert.ok(cents[0] && Math.max(...cents) - Math.min(...cents) <= 1, `${what}: ${amounts.join(' | ')}`)
}

/**
 * Starts a sandbox for the calling test alone, so what one test approves or deposits doesn't reach
 * another, and returns a sender that is logged in as the given user.
 */
async function sandboxOf(t: TestContext, email: string) {
  const { url, stop } = await startSandbox({ web: undefined, isQuiet: true })
  t.after(stop)
  let token = ''
  // The default for bearer is read at each call, not once: the log-in below runs before the token
  // is set, and later calls pick up the one it stored. A caller may pass another token instead.
  const send = async <Data>(path: string, body?: object, bearer = token) => {
    const headers = { authorization: `Bearer ${bearer}` }
    // A body turns the request into a POST; without one it is a GET.
    const response = await fetch(url + path, { headers, ...(body && { method: 'POST', body: JSON.stringify(body) }) })
    const reply = (await response.json()) as { data?: Data }
    assert.ok(response.ok, `${path}: ${JSON.stringify(reply)}`)
    // Some replies wrap their content in data and others are the content itself; both come out the
    // same.
    return (reply.data ?? reply) as Data
  }
  token = (await send<{ accessToken: string }>('/sandbox/log-in', { email })).accessToken
  return send
}

/** What Carla reads about a broker's team. */
async function brokerOf(t: TestContext) {
  const send = await sandboxOf(t, 'carla@korvel.test')
  const get = <Data>(path: string, query: object) => send<Data>(`${path}?${new URLSearchParams({ ...query })}`)
  // Binds one broker code and one period to the requests, so that the figures compared in a test
  // are asked for with the same bounds.
  const about = (aeCode: string, fromDate: string, toDate: string) => {
    const team = { aeCode, companyId: 10, fromDate, toDate }
    const list = {
      aeNode: aeCode,
      fromDate,
      toDate,
      platformId: 0,
      teamMode: 'ALL',
      userMode: 'IB',
      masterCode: 'KPNX',
    }
    // The totals are added up from rows, so one page has to hold them all. The descending order by
    // ref matters as well: later tests take the first row as the newest and check that times fall
    // down the list.
    const page = { ddPageIdx: 1, ddPageRecSize: 30_000, sort: 'ref', sortId: 'ref', sortOrder: 'desc' }
    const views = { page: 1, size: 1000, sortBy: 'volume', sortOrder: 'asc' }
    return {
      // The extra parameters are spread last, so they override the defaults, as the daily details
      // do with their own sort.
      report: (path: string, more = {}) =>
        get<Reply>(`/api/rs/trading-platform/${path}`, { ...list, ...page, ...more }),
      tiles: (ccy: string) => get<Row>('/api/cs/comm/team-pf/stat', { ...team, ccy, mode: 'A', version: 'v4' }),
      months: (ccy: string) =>
        get<Row[]>('/api/cs/v1/commissions/team-performance/monthly', { ...team, ccy, curBusDate: toDate }),
      view: async (viewType: string) =>
        (await get<Reply>('/api/cs/comm/team-pf', { ...team, ...views, viewType })).resultSet,
    }
  }
  return { send, about }
}

test("a broker's dashboard, team performance, client summary and reports have the same totals", async t => {
  const { about } = await brokerOf(t)
  // The bounds are days ago: the last week, a window that closed 31 days ago, and a span of 1000
  // days. The middle one shows that the end date is respected as well as the start.
  for (const [aeCode, from, to] of [
    ['600100', 7, 0],
    ['600110', 70, 31],
    ['600100', 1000, 0],
  ] as const) {
    const { report, tiles, view } = about(aeCode, day(from), day(to))
    // The tiles are asked for once per currency. The cent reply is labelled USC so that dollars()
    // divides it by 100: 300 in dollars and 5000 in cents make 350.
    const dashboard = [await tiles('USD'), { ...(await tiles('USC')), ccy: 'USC' }] as Row[]
    const views = [await view('TEAM'), await view('IB'), await view('CLIENT')]
    const inViews = (field: string) => views.map(rows => dollars(rows, field))
    const clients = (await report('account-summary')).extra
    const money = (await report('v2/money-in-out')).extra
    const closed = (await report('v2/liquidation')).extra
    const { extra: deals, resultSet: allDeals } = await report('v2/transaction')
    // The transactions list holds opening and closing deals; the rows with entry 0 are the ones
    // whose lots must match the liquidation report.
    const closing = allDeals.filter(({ entry }) => entry === 0)
    const [came, went] = [dollars(dashboard, 'deposit'), dollars(dashboard, 'withdrawal')]
    assertAgree('deposits', came, clients.depositTotal, money.depositTotal)
    // The dashboard counts withdrawals as positive and the reports as negative, hence the minus
    // sign.
    assertAgree('withdrawals', -went, clients.withdrawalTotal, money.withdrawalTotal)
    // In the team views, deposit is already net: with 500 in and 200 out they must show 300.
    assertAgree('net deposits', came - went, ...inViews('deposit'))
    // Lots are volumes, not money, so they are added with sum() and not scaled for cent accounts.
    assertAgree(
      'lots',
      sum(dashboard, 'volume'),
      closed.lot,
      sum(closing, 'volume'),
      ...views.map(rows => sum(rows, 'volume')),
    )
    assertAgree('lots of all deals', deals.lot, sum(allDeals, 'volume'))
    assertAgree('rebates', dollars(dashboard, 'tradeVolumeRebateTeam'), ...inViews('tradeVolumeRebate'))
    assertAgree('profit', clients.profitTotal, closed.profit, ...inViews('plAmt'))
    assertAgree('swaps', clients.interestTotal, closed.swaps, ...inViews('swaps'))
    assertAgree('commission', clients.commTotal, closed.commission, deals.commission)
  }

  // The period runs from the first of the month to today, to match the last entry of the monthly
  // series, which is the current month.
  const { tiles, months } = about('600100', dayjs().format('YYYY-MM-01'), day(0))
  const [shown, all] = [await tiles('USC'), await months('USC')]
  assertAgree("this month's lots", shown.volume, all.at(-1)?.volume)
})

test("a client's balance is what came and went, and his last day ends with the figures of his card", async t => {
  const { report } = (await brokerOf(t)).about('600100', day(1000), day(0))
  const { resultSet: clients, extra } = await report('account-summary')
  for (const client of clients) {
    // Withdrawals carry their own minus sign here, so a plain sum gives the balance: 1000 in, -200
    // out and 50 profit make 850. The 1000 days have to reach back to the first flow for this to
    // hold.
    const flows = ['deposit', 'withdrawal', 'transferTotal', 'adjustment', 'profit', 'interest', 'comm']
    assertAgree(
      `balance of ${client.cltCode}`,
      client.currBalance,
      flows.reduce((all, name) => all + sum([client], name), 0),
    )
  }
  // The currency of a position is looked up by its client code, because dollars() needs it on the
  // row to scale cent accounts.
  const currencies = new Map(clients.map(({ cltCode, ccy }) => [cltCode, ccy]))
  const open = (await report('v2/open-position')).resultSet.map(row => ({
    ...row,
    ccy: currencies.get(row.cltCode),
  })) as Row[]
  const net = (rows: Row[]) => ['profit', 'swaps', 'commission'].reduce((all, name) => all + dollars(rows, name), 0)
  assertAgree('floating', extra.fltPlTotal, dollars(clients, 'fltPl'), net(open))
  // A missing sum counts as 0 and then shows up as a difference from the open positions.
  const { buyProfitSum = 0, sellProfitSum = 0 } = (await report('v2/open-position-sum')).extra
  assertAgree('open profit', dollars(open, 'profit'), buyProfitSum + sellProfitSum)

  const [card = {}] = clients
  // The sort by trade date combines with the default descending order, so the first row is the
  // latest day. With no rows, the empty default yields undefined figures and the comparisons below
  // fail.
  const [today = {}] = (await report('account-summary-details', { clientCode: card.cltCode, sort: 'tradeDate' }))
    .resultSet
  for (const field of ['currBalance', 'credit']) assertAgree(field, card[field], today[field])
  assertAgree('equity less margin', card.marginFree, today.marginFree)
  assertAgree('floating in his tabs', card.fltPl, today.profit)
})

test('a period holds the deals that opened and closed in it, and all open positions; tickets rise with time', async t => {
  const { report } = (await brokerOf(t)).about('600100', day(7), day(0))
  const { resultSet: open } = await report('v2/open-position')
  const { resultSet: closed } = await report('v2/liquidation')
  const { resultSet: deals } = await report('v2/transaction')
  const since = dayjs(day(7)).valueOf()
  // Counts the rows opened at or after midnight of the period's first day; a row without an
  // opening time counts as older.
  const opened = (rows: Row[]) => rows.filter(({ openTimeV2 = 0 }) => dayjs(openTimeV2).valueOf() >= since).length
  // At least one open position must predate the period, which proves that the period doesn't
  // filter that list.
  assert.ok(opened(open) < open.length)
  // A closed position gives one closing deal, and an opening deal too if it opened within the
  // period; an open one gives just the latter. With 10 closed, 6 of them opened in the period, and
  // 3 open ones from it, there are 19 deals.
  assert.equal(deals.length, closed.length + opened(closed) + opened(open))

  for (const [rows, field] of [
    [open, 'openTimeV2'],
    [deals, 'exeTimeV2'],
  ] as const) {
    const minutes = rows.map(row => dayjs(row[field]).valueOf() / 60_000)
    // Rows run from the highest ticket down, so the next row should not be later. Two minutes are
    // tolerated: 100 before 102 passes, 100 before 103 is reported. The last row is compared with
    // -2 and so can't be reported.
    const early = minutes.filter((minute, i) => minute < (minutes[i + 1] ?? 0) - 2)
    assert.deepEqual(early, [], `by ticket, ${field} falls`)
  }
})

test("an approved client joins her broker's lists, with what she does", async t => {
  const { send, about } = await brokerOf(t)
  const { report, tiles } = about('600100', day(7), day(0))
  const [before, { resultSet: known }] = [await tiles('USD'), await report('account-summary')]
  await send('/sandbox/decide', { email: 'hana@korvel.test' })
  const [hana = {}, ...others] = (await report('account-summary')).resultSet
  // Her zeros are compared directly, as assertAgree refuses a zero. The count of the others shows
  // that she was added and nobody was dropped.
  assert.deepEqual([hana.cltName, hana.currBalance, hana.marginLevel, others.length], ['Hana Sato', 0, 0, known.length])

  await send('/sandbox/money', { account: hana.cltCode, amount: 5000, comment: 'Deposit' })
  const { orderId } = await send<Row>('/sandbox/position', { accountCode: hana.cltCode })
  assertAgree('deposits', (await tiles('USD')).deposit, sum([before], 'deposit') + 5000)
  // This report carries the amount of a deposit in its profit field.
  assert.equal((await report('v2/money-in-out')).resultSet[0]?.profit, 5000)
  assert.equal((await report('v2/open-position')).resultSet[0]?.ref, orderId)
})

test("trades and fees of the portal stand in the accounts' own histories", async t => {
  const send = await sandboxOf(t, 'kenji@korvel.test')
  const { accessToken } = await send<{ accessToken: string }>('/app/app-api/auth/generate', {
    serverId: 1,
    username: '210021',
  })
  // Portal calls go out with the account's own token in place of the log-in's; the undefined body
  // keeps them GETs.
  const portal = <Data>(path: string) => send<Data>(S + path, undefined, accessToken)
  const [provider, follower] = [
    await send<Book>('/sandbox/gateway/book/210021'),
    await send<Book>('/sandbox/gateway/book/210022'),
  ]
  // Fees are recognised by their comment alone. Amounts are signed: the provider's come in as
  // positive and the follower's go out as negative, so the sign is turned when fees paid are
  // compared.
  const feesIn = ({ movements }: Book) =>
    movements.reduce((all, each) => all + (/fee/.test(each.comment) ? each.amount : 0), 0)
  const { feesHistory } = await portal<{ feesHistory: Row[] }>('/metrics/providers/70')
  assertAgree('fees earned', sum(feesHistory, 'value'), feesIn(provider))
  assertAgree('fees paid', (await portal<Row>('/metrics/subscriptions')).paidFees, -feesIn(follower))
  const { items } = await portal<{ items: Row[] }>("/providers/70/positions?$top=1000&$filter=state eq 'Processed'")
  // Maps are compared by key, so the order of the two lists doesn't matter, but each ticket's
  // profit must match exactly, without the cent of tolerance used elsewhere.
  assert.deepEqual(
    new Map(items.map(({ position, totalProfit }) => [position, totalProfit])),
    new Map(provider.closed.map(({ orderId, profit }) => [orderId, profit])),
  )
})
