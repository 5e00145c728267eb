// What all reports share: whose accounts a caller may see, periods, pages, and the orders that change them.
import { type Call, must, route } from '../../router'
import { bookOf, type Movement } from '../../world/books'
import { bookOfClient, placeOf, SEEDED, TREE_SIZE, teamClient, valuedAt } from '../../world/team'
import { accountByCode, caller, type User, users } from '../../world/world'
import { brokers, isUnder, rootsOf } from '../brokers'

export const settings = {
  /** Clients of each tree, and so the rows of each report about a whole team. */
  rows: SEEDED,
  /** No page holds more rows, whatever is asked for. */
  pageSize: Number.POSITIVE_INFINITY,
  /** False: the reports of the mode "IB" leave `dpageTotal` out. */
  hasPageTotal: true,
  /** The `dpageIdx` of their first page. */
  firstPageIdx: 1,
}
route('POST /sandbox/reports', ({ body }) => {
  const given = { ...settings, ...(body as object) }
  must(Object.keys(given).length === Object.keys(settings).length, `reports take ${Object.keys(settings).join(', ')}`)
  must(Number.isInteger(given.rows) && given.rows >= 0 && given.rows <= TREE_SIZE, `up to ${TREE_SIZE} rows`)
  Object.assign(settings, given)
  return {}
})

const trees = () =>
  brokers
    .filter(({ parentCode }) => !parentCode)
    .map(root => brokers.map(({ aeCode }) => aeCode).filter(aeCode => isUnder(aeCode, root.aeCode)))

export const leads = (user: User, aeCode: string) => rootsOf(user).some(root => isUnder(aeCode, root))

/** The clients of a broker and of all below him. */
export function teamOf(aeNode: string) {
  return trees().flatMap((aeCodes, tree) => {
    const below = new Set(aeCodes.filter(aeCode => isUnder(aeCode, aeNode)))
    if (!below.size) return []
    const all = Array.from({ length: settings.rows }, (_, place) => teamClient(tree, place, aeCodes))
    return all.filter(({ aeCode }) => below.has(aeCode))
  })
}

function holderOf(code: string) {
  const account = accountByCode(code)
  const user = users.find(({ accounts }) => accounts.some(each => each === account))
  if (user) return { owner: user, book: bookOf(code), valuedAt: Date.now() }
  const { tree, place } = placeOf(code)
  const aeCodes = trees()[tree]
  must(aeCodes && place < settings.rows, `no account "${code}"`)
  const client = teamClient(tree, place, aeCodes)
  return { owner: client, book: bookOfClient(client), valuedAt }
}

/** The account that a call names: the caller's own, or that of a client of his. */
export function asked(call: Call, code: unknown, service: 'RS' | 'CS') {
  const user = caller(call, service)
  const found = holderOf(String(code))
  must(found.owner === user || leads(user, found.owner.aeCode), `"${code}" is no account of this user`)
  return found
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

export const instant = (time: number) => new Date(time).toISOString()

/** "YYYY-MM-DD" on the calendar by which periods are asked for. */
export function dayOf(time: number) {
  const date = new Date(time)
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(part => String(part).padStart(2, '0')).join('-')
}
