// How a broker's team performs: in sum, by month, by product group, and row by row.
import { backEnd, type Call, must } from '../router'
import { cents, unitsOf } from '../world/books'
import { instrument } from '../world/market'
import { type Past, sumOf, type TeamClient } from '../world/team'
import { brokerAskedFor } from './brokers'
import { flowsOf, pageOf, teamOf, within } from './reports/common'

/** One client's dealings in one product group. */
type Line = Pick<Past, 'closed' | 'movements'> & Record<Key, string> & { units: number }
type Key = 'aeCode' | 'cltCode' | 'productGroup' | 'ccy'

const groupNames: Record<string, string> = {
  XAUUSD: 'GOLD',
  XAGUSD: 'SILVER',
  USOil: 'OIL',
  UKOil: 'BRENT',
  NGas: 'GAS',
}
/**
 * Category F goes to FX before any name is looked up. Otherwise the underlying decides: XAUUSD
 * gives GOLD, and a name outside `groupNames` is put in capitals. A symbol that `instrument`
 * doesn't know stands for its own underlying.
 */
function productGroupOf(symbol: string) {
  const { category, underlying = symbol } = instrument(symbol) ?? {}
  return category === 'F' ? 'FX' : (groupNames[underlying] ?? underlying.toUpperCase())
}

/** What a client pays in and out stands with the group that he traded last. */
function linesOfClient({ aeCode, account, past }: TeamClient): Line[] {
  // `traded` runs parallel to `past.closed`, so the index `n` below finds the group of each trade.
  // The movements go to the first group alone, because copies on every line would count a deposit
  // several times. A client without closed trades still gets one FX line to carry them.
  const traded = past.closed.map(({ symbol }) => productGroupOf(symbol))
  return [...new Set(traded.length ? traded : ['FX'])].map((productGroup, i) => ({
    ...{ aeCode, cltCode: account.accountCode, productGroup, ccy: account.ccy, units: unitsOf(account) },
    closed: past.closed.filter((_, n) => traded[n] === productGroup),
    movements: i ? [] : past.movements,
  }))
}
const linesOf = (call: Call) => teamOf(brokerAskedFor(call)).flatMap(linesOfClient)

/** Dollars that the brokers earn with each closed lot. */
const PER_LOT = { commission: 2, rebate: 5 }

/**
 * Turns any set of lines into one set of figures, counting only what `isMeant` accepts by time. No
 * lines at all is a valid input, as when a broker has no direct clients.
 */
function figuresOf(some: Line[], isMeant: (time: number) => boolean) {
  const lotsOf = ({ closed }: Line) => sumOf(closed, ({ closeTime, roundLot }) => (isMeant(closeTime) ? roundLot : 0))
  const closed = some.flatMap(line => line.closed.filter(({ closeTime }) => isMeant(closeTime)))
  const movements = some.flatMap(line => line.movements.filter(({ time }) => isMeant(time)))
  const { profit, interest, deposit, withdrawal } = flowsOf({ closed, movements }, isMeant)
  // Lots are weighted line by line because `units` belongs to the account. 2 lots at 1 unit and 3
  // lots at 0.01 make 2.03 paid lots, so 4.06 of commission and 10.15 of rebate. `volume` stays
  // unweighted, at 5.
  const paidLots = sumOf(some, line => lotsOf(line) * line.units)
  return {
    volume: sumOf(closed, ({ roundLot }) => roundLot),
    tradeCommRebate: cents(paidLots * PER_LOT.commission),
    tradeVolumeRebate: cents(paidLots * PER_LOT.rebate),
    adjustAmt: 0,
    plAmt: profit,
    swaps: interest,
    deposit,
    withdrawal: Math.abs(withdrawal),
  }
}
type Figures = ReturnType<typeof figuresOf>

/**
 * Counts on `figuresOf` having made the withdrawal positive: 500 in and 200 out leave 300.
 */
const netDeposit = ({ deposit, withdrawal }: Figures) => cents(deposit - withdrawal)
const isDay = (text = '') => /^\d{4}-\d\d-\d\d$/.test(text)

/**
 * The summary and the monthly figures have no currency in their rows, so they pick one here before
 * they sum.
 */
function inCurrency(team: Line[], { query }: Call) {
  must(query.ccy === 'USD' || query.ccy === 'USC', '`ccy` is USD or USC')
  return team.filter(({ ccy }) => ccy === query.ccy)
}
/** Sums over the period that a call names. */
function periodOf({ query }: Call) {
  // The period is read once, and the function returned can then be applied to group after group.
  const isAsked = within({ from: query.fromDate, to: query.toDate })
  return (some: Line[]) => figuresOf(some, isAsked)
}
function groupsOf(team: Line[], keys: Key[]) {
  // A Map keeps the order in which the keys first appear. With no keys every line falls under the
  // same key, so the whole team is one group, while an empty team gives no group at all.
  const groups = new Map<string, Line[]>()
  for (const line of team) {
    const key = keys.map(name => line[name]).join()
    if (groups.has(key)) groups.get(key)?.push(line)
    else groups.set(key, [line])
  }
  // The cast holds because a group is only ever created with a line in it, which lets callers read
  // `group[0]` unchecked.
  return [...groups.values()] as [Line, ...Line[]][]
}

/** What a broker keeps of the commissions on the clients of its sub-brokers. */
const KEPT_SHARE = 0.25

backEnd('GET /api/cs/comm/team-pf/stat', call => {
  const { aeCode, mode = '', version } = call.query
  must(/^[ADI]$/.test(mode) && version === 'v4', 'the summary is asked for with a `mode` and `version=v4`')
  const sum = periodOf(call)
  const isDirect = (line: Line) => line.aeCode === aeCode
  const team = inCurrency(linesOf(call), call).filter(line => mode === 'A' || isDirect(line) === (mode === 'D'))
  const [all, direct] = [sum(team), sum(team.filter(isDirect))]
  const own = (name: keyof Figures) => cents(direct[name] + (all[name] - direct[name]) * KEPT_SHARE)
  // A client with lines in several product groups counts once, and only if he closed lots within
  // the period.
  return {
    activeClient: groupsOf(team, ['cltCode']).filter(lines => sum(lines).volume).length,
    volume: all.volume,
    tradeCommRebate: own('tradeCommRebate'),
    tradeCommRebateTeam: all.tradeCommRebate,
    tradeVolumeRebate: own('tradeVolumeRebate'),
    tradeVolumeRebateTeam: all.tradeVolumeRebate,
    deposit: all.deposit,
    withdrawal: all.withdrawal,
  }
})

backEnd('GET /api/cs/v1/commissions/team-performance/monthly', call => {
  const team = inCurrency(linesOf(call), call)
  must(isDay(call.query.curBusDate), '`curBusDate` is a day, YYYY-MM-DD')
  const today = new Date(call.query.curBusDate ?? '')
  // `Date.UTC` carries months across the year, and day 0 is the last day of the month before.
  // Staying in UTC keeps the local time zone from shifting a date.
  const dayOf = (months: number, day: number) =>
    new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + months, day)).toISOString().slice(0, 10)
  // Twelve months, oldest first, ending with the month of `curBusDate`. For 2024-03-15 the first
  // runs from 2023-04-01 to 2023-04-30 and the last from 2024-03-01 to 2024-03-31.
  return Array.from({ length: team.length ? 12 : 0 }, (_, i) => {
    const first = dayOf(i - 11, 1)
    const [year, month] = first.split('-').map(Number)
    const figures = figuresOf(team, within({ from: first, to: dayOf(i - 10, 0) }))
    const { volume, tradeCommRebate, tradeVolumeRebate } = figures
    return { year, month, volume, tradeCommRebate, tradeVolumeRebate, netDeposit: netDeposit(figures) }
  })
})

backEnd('GET /api/cs/comm/team-pf/clt-trade', call => {
  const [team, sum] = [linesOf(call), periodOf(call)]
  const whole = sum(team).volume
  // Without any volume there are no groups, which avoids a division by zero. Otherwise each share
  // is a percentage: 3 lots out of 12 give 25.
  return groupsOf(whole ? team : [], ['productGroup'])
    .map(group => ({ symbolGroup: group[0].productGroup, volume: cents((sum(group).volume / whole) * 100) }))
    .filter(({ volume }) => volume)
    .sort((a, b) => a.symbolGroup.localeCompare(b.symbolGroup))
})

/**
 * `keys` sets what the rows are grouped by and `codesOf` which codes they show. A code that is
 * shown but isn't a key is read from the first line of the group.
 */
const views: Record<string, { keys: Key[]; codesOf: (line: Line) => object }> = {
  TEAM: { keys: [], codesOf: () => ({}) },
  IB: { keys: ['aeCode'], codesOf: ({ aeCode }) => ({ aeCode }) },
  CLIENT: { keys: ['cltCode'], codesOf: ({ aeCode, cltCode }) => ({ cltCode, aeDirectCode: aeCode }) },
}

backEnd('GET /api/cs/comm/team-pf', call => {
  const { viewType = '', sortBy = '', sortOrder } = call.query
  const view = views[viewType]
  must(view, `"${viewType}" is no view`)
  must(sortOrder === 'asc' || sortOrder === 'desc', '`sortOrder` is asc or desc')
  const sum = periodOf(call)
  // Product group and currency are part of the key in each view, so amounts in USD and USC never
  // end up in one row.
  const rows = groupsOf(linesOf(call), [...view.keys, 'productGroup', 'ccy'])
    .map((group): Record<string, string | number> => {
      const figures = sum(group)
      const { withdrawal: _, ...shown } = figures
      const totalComm = cents(figures.tradeCommRebate + figures.tradeVolumeRebate + figures.adjustAmt)
      const { productGroup, ccy } = group[0]
      // `deposit` has to come after `shown`, as it replaces the gross deposit with the net one.
      // The withdrawal is left out because it is already taken off there.
      return { ...view.codesOf(group[0]), productGroup, ccy, ...shown, totalComm, deposit: netDeposit(figures) }
    })
    .filter(({ volume, deposit }) => volume || deposit)
  // Rows of one view share the same fields, so the first can speak for all. With no rows there is
  // nothing to sort, and any `sortBy` passes.
  must(!rows[0] || sortBy in rows[0], `the view ${viewType} can't be sorted by "${sortBy}"`)
  const compare = (a: unknown, b: unknown) =>
    typeof a === 'number' ? a - Number(b) : String(a).localeCompare(String(b))
  rows.sort((a, b) => compare(a[sortBy], b[sortBy]) * (sortOrder === 'asc' ? 1 : -1))
  // Callers count pages from 1, `pageOf` from 0.
  const page = pageOf(rows, Number(call.query.page) - 1, call.query.size)
  return { resultSet: page.rows, ddPageTotal: page.total }
})
