// What all reports share: whose accounts a caller may see, periods, pages, and the orders that change them.
import { type Call, must, order } from '../../router'
import { cents, type Movement } from '../../world/books'
import { netOf, type Past, placeOf, SEEDED, sumOf, TREE_SIZE, teamClient, userAsClient } from '../../world/team'
import { caller, type User, users } from '../../world/world'
import { brokers, isUnder, rootsOf } from '../brokers'

export const settings = {
  /** Made-up clients of each tree, and so the rows of each report about a whole team's last eight days. */
  rows: SEEDED,
  /** No page holds more rows, whatever is asked for. */
  pageSize: Number.POSITIVE_INFINITY,
  /** False: the reports of the mode "IB" don't say how many pages and rows there are. */
  hasCounts: true,
  /** The `dpageIdx` of their first page. */
  firstPageIdx: 1,
}
order('POST /sandbox/reports', '{ rows }: how long the reports are', ({ body }) => {
  const given = { ...settings, ...(body as object) }
  must(Object.keys(given).length === Object.keys(settings).length, `reports take ${Object.keys(settings).join(', ')}`)
  must(Number.isInteger(given.rows) && given.rows >= 0 && given.rows <= TREE_SIZE, `up to ${TREE_SIZE} rows`)
  Object.assign(settings, given)
  return {}
})

/** The brokers who were there at the start have the made-up clients; one who is approved later begins with none. */
const trees = brokers
  .filter(({ parentCode }) => !parentCode)
  .map(root => brokers.map(({ aeCode }) => aeCode).filter(aeCode => isUnder(aeCode, root.aeCode)))

export const leads = (user: User, aeCode: string) => rootsOf(user).some(root => isUnder(aeCode, root))

/** The clients of a broker and of all below him, the oldest first. */
export function teamOf(aeNode: string) {
  const madeUp = trees.flatMap((aeCodes, tree) => {
    const below = new Set(aeCodes.filter(aeCode => isUnder(aeCode, aeNode)))
    if (!below.size) return []
    const all = Array.from({ length: settings.rows }, (_, place) => teamClient(tree, place, aeCodes))
    return all.filter(({ aeCode }) => below.has(aeCode))
  })
  const brought = users
    .filter(({ aeCode }) => isUnder(aeCode, aeNode))
    .flatMap(user =>
      user.accounts
        .filter(({ isLive, accountType }) => isLive && accountType !== 1)
        .map(own => userAsClient(user, own)),
    )
  return madeUp.concat(brought)
}

function holderOf(code: string) {
  for (const user of users) {
    const account = user.accounts.find(({ accountCode }) => accountCode === code)
    if (account) return { user, client: userAsClient(user, account) }
  }
  const { tree, place } = placeOf(code)
  const aeCodes = trees[tree]
  must(aeCodes && place < settings.rows, `no account "${code}"`)
  return { client: teamClient(tree, place, aeCodes) }
}

/** The account that a call names: the caller's own, or that of a client of his. */
export function asked(call: Call, code: unknown, service: 'RS' | 'CS') {
  const asking = caller(call, service)
  const { user, client } = holderOf(String(code))
  must(user === asking || leads(asking, client.aeCode), `"${code}" is no account of this user`)
  return client
}

/** Whether a moment lies within the days "YYYY-MM-DD", both included. */
export function within({ from, to }: { from?: unknown; to?: unknown }) {
  const isDay = (day: unknown) => /^\d{4}-\d\d-\d\d$/.test(String(day))
  must(isDay(from) && isDay(to), `no days: "${from}" to "${to}"`)
  const [begin, end] = [new Date(`${from}T00:00:00`).getTime(), new Date(`${to}T23:59:59.999`).getTime()]
  return (time: number) => time >= begin && time <= end
}

/** One page of a list, and how many there are. `index` counts from 0. */
export function pageOf<Row>(rows: Row[], index: number, size: unknown) {
  const count = Math.min(Number(size), settings.pageSize)
  must(Number.isInteger(index) && index >= 0 && count > 0, 'a report is asked for by page and size')
  return { rows: rows.slice(index * count, (index + 1) * count), total: Math.ceil(rows.length / count), size: count }
}

export const columnOf = ({ kind, amount, comment }: Movement) =>
  kind === 'credit'
    ? 'credit'
    : comment.startsWith('Adjustment')
      ? 'adjustment'
      : comment.startsWith('Transfer')
        ? 'transfer'
        : amount < 0
          ? 'withdrawal'
          : 'deposit'

/** The sums of what happened to an account at the moments that `isMeant` picks. */
export function flowsOf(past: Pick<Past, 'movements' | 'closed'>, isMeant: (time: number) => boolean) {
  const movements = past.movements.filter(({ time }) => isMeant(time))
  const closed = past.closed.filter(({ closeTime }) => isMeant(closeTime))
  const moved = (column: string, part = (amount: number) => amount) =>
    sumOf(movements, movement => (columnOf(movement) === column ? part(movement.amount) : 0))
  return {
    deposit: moved('deposit'),
    withdrawal: moved('withdrawal'),
    adjustment: moved('adjustment'),
    credit: moved('credit'),
    transferIn: moved('transfer', amount => Math.max(amount, 0)),
    transferOut: moved('transfer', amount => Math.min(amount, 0)),
    profit: sumOf(closed, ({ profit }) => profit),
    interest: sumOf(closed, ({ swap }) => swap),
    comm: sumOf(closed, ({ commission }) => commission),
    /** Of the balance. */
    change: cents(sumOf(closed, netOf) + sumOf(movements, ({ kind, amount }) => (kind === 'money' ? amount : 0))),
  }
}

export const instant = (time: number) => new Date(time).toISOString()

/** "YYYY-MM-DD" on the calendar by which periods are asked for. */
export function dayOf(time: number) {
  const date = new Date(time)
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(part => String(part).padStart(2, '0')).join('-')
}
