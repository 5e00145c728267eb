// How a broker's team performs: in sum, by month, by product group, and row by row.
import { backEnd, type Call, must } from '../router'
import { SEEDED } from '../world/team'
import { type Figures, figuresOf, type Line, lineOf } from '../world/teamTrading'
import { brokerAskedFor } from './brokers'
import { teamOf } from './reports/common'

const cents = (amount: number) => Math.round(amount * 100) / 100
const netDeposit = ({ deposit, withdrawal }: Figures) => cents(deposit - withdrawal)
const isDay = (text = '') => /^\d{4}-\d\d-\d\d$/.test(text)

const linesOf = (call: Call) =>
  teamOf(brokerAskedFor(call))
    .filter(({ place }) => place < SEEDED)
    .map(lineOf)

function inCurrency(team: Line[], { query }: Call) {
  must(query.ccy === 'USD' || query.ccy === 'USC', '`ccy` is USD or USC')
  return team.filter(({ ccy }) => ccy === query.ccy)
}
/** Sums over the period that a call names. */
function periodOf({ query: { fromDate = '', toDate = '' } }: Call) {
  must(isDay(fromDate) && isDay(toDate), 'a period is given as two days, YYYY-MM-DD')
  return (some: Line[]) => figuresOf(some, fromDate, toDate)
}
function groupsOf(team: Line[], keys: (keyof Line)[]) {
  const groups = new Map<string, Line[]>()
  for (const line of team) {
    const key = keys.map(name => line[name]).join()
    groups.set(key, [...(groups.get(key) ?? []), line])
  }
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
  return {
    activeClient: all.volume ? groupsOf(team, ['cltCode']).length : 0,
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
  const dayOf = (months: number, day: number) =>
    new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + months, day)).toISOString().slice(0, 10)
  return Array.from({ length: team.length ? 12 : 0 }, (_, i) => {
    const first = dayOf(i - 11, 1)
    const [year, month] = first.split('-').map(Number)
    const figures = figuresOf(team, first, dayOf(i - 10, 0))
    const { volume, tradeCommRebate, tradeVolumeRebate } = figures
    return { year, month, volume, tradeCommRebate, tradeVolumeRebate, netDeposit: netDeposit(figures) }
  })
})

backEnd('GET /api/cs/comm/team-pf/clt-trade', call => {
  const [team, sum] = [linesOf(call), periodOf(call)]
  const whole = sum(team).volume
  return groupsOf(whole ? team : [], ['productGroup'])
    .map(group => ({ symbolGroup: group[0].productGroup, volume: cents((sum(group).volume / whole) * 100) }))
    .sort((a, b) => a.symbolGroup.localeCompare(b.symbolGroup))
})

const views: Record<string, { keys: (keyof Line)[]; codesOf: (line: Line) => object }> = {
  TEAM: { keys: [], codesOf: () => ({}) },
  IB: { keys: ['aeCode'], codesOf: ({ aeCode }) => ({ aeCode }) },
  CLIENT: { keys: ['cltCode'], codesOf: ({ aeCode, cltCode }) => ({ cltCode, aeDirectCode: aeCode }) },
}

backEnd('GET /api/cs/comm/team-pf', call => {
  const { viewType = '', sortBy = '', sortOrder } = call.query
  const [page, size] = [Number(call.query.page), Number(call.query.size)]
  const view = views[viewType]
  must(view, `"${viewType}" is no view`)
  must(page >= 1 && size >= 1, 'pages have a `size` and count from 1')
  must(sortOrder === 'asc' || sortOrder === 'desc', '`sortOrder` is asc or desc')
  const sum = periodOf(call)
  const rows = groupsOf(linesOf(call), [...view.keys, 'productGroup', 'ccy'])
    .map((group): Record<string, string | number> => {
      const figures = sum(group)
      const { withdrawal: _, ...shown } = figures
      const totalComm = cents(figures.tradeCommRebate + figures.tradeVolumeRebate + figures.adjustAmt)
      const { productGroup, ccy } = group[0]
      return { ...view.codesOf(group[0]), productGroup, ccy, ...shown, totalComm, deposit: netDeposit(figures) }
    })
    .filter(({ volume }) => volume)
  must(!rows[0] || sortBy in rows[0], `the view ${viewType} can't be sorted by "${sortBy}"`)
  const compare = (a: unknown, b: unknown) =>
    typeof a === 'number' ? a - Number(b) : String(a).localeCompare(String(b))
  rows.sort((a, b) => compare(a[sortBy], b[sortBy]) * (sortOrder === 'asc' ? 1 : -1))
  return { resultSet: rows.slice((page - 1) * size, page * size), ddPageTotal: Math.ceil(rows.length / size) }
})
