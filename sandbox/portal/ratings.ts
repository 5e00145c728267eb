// The rating service: the ranking, histories and reports. It asks for no token.
import { type Call, must, route } from '../router'
import { type Provider, providers, subscriptions } from './portalWorld'
import { found, paged, read } from './queries'
import { daysOf, figuresOf, historyOf, instrumentsReport, monthsOf, tradingReport } from './traders'

/** As the sandbox's own settings name it. */
const WIDGET = '1'
/**
 * Despite its name it returns nothing: it throws on a wrong key or list. The history and report
 * paths have no `:widget`, so for them only the key counts.
 */
const isWidgetCall = ({ params, query }: Call) => {
  must(query.widget_key === 'social_platform_ratings', 'the rating service wants its `widget_key`')
  must(!params.widget || params.widget === WIDGET, `no rating list ${params.widget}`)
}
/**
 * With 40 `otherFollowers` and 3 subscriptions, one of them ended, this gives 42. Paused
 * subscriptions still count, since only `ended` is looked at.
 */
const followersOf = ({ id, otherFollowers }: Provider) =>
  otherFollowers + subscriptions.filter(({ providerId, ended }) => providerId === id && !ended).length
const avatarPath = ({ avatar }: Provider) => (avatar ? { avatarPath: `files/avatars/${avatar}` } : undefined)

function ratingOf(provider: Provider) {
  // Without a `trader` the row has an empty history, zeros for age and profit and no
  // `sharpeRatio`. With one, the history is cut to its last 60 entries.
  const { id, accountId, nickname, summary, trader } = provider
  return {
    profileId: id,
    accountId,
    accountName: nickname,
    public: avatarPath(provider),
    additional: { summary },
    extension: { investors: followersOf(provider) },
    investors: followersOf(provider),
    account: { currency: 'USD' },
    history: { entries: trader ? historyOf(trader).slice(-60) : [] },
    ...(trader ? figuresOf(trader) : { age: 0, totalProfit: 0 }),
  }
}
/**
 * The open `Record` part lets the rating call read a row by the field name taken from `$orderby`.
 * `rank` isn't set by `ratingOf`; `ranked` adds it.
 */
type Rating = ReturnType<typeof ratingOf> & { sharpeRatio?: number; rank: number } & Record<string, unknown>

/**
 * The cached ranking and the time it was made. An `at` of 0 marks it as out of date.
 */
let ranking: { at: number; rows: Rating[] } = { at: 0, rows: [] }
/**
 * Cheap to call after each change: it works nothing out itself, and the next call of `ranked`
 * finds the age far above a minute and rebuilds.
 */
export const changed = () => {
  ranking.at = 0
}
/** All providers by rank: by what they win for the risk they take. Worked out anew once a minute. */
function ranked() {
  if (Date.now() - ranking.at < 60_000) return ranking.rows
  const rows = providers.map(ratingOf) as Rating[]
  // Rows without a `sharpeRatio` count as -99 and so drop to the end. Equal rows keep the order of
  // `providers`, as the sort is stable.
  rows.sort((a, b) => (b.sharpeRatio ?? -99) - (a.sharpeRatio ?? -99))
  rows.forEach((row, i) => {
    row.rank = i + 1
  })
  // Set once the ranks are filled in, so the cache doesn't hold rows without a rank.
  ranking = { at: Date.now(), rows }
  return rows
}

// Working out years of trades takes a second in all, so it is done bit by bit before anybody asks.
for (const [i, { trader }] of providers.entries()) if (trader) setTimeout(() => daysOf(trader), i * 50).unref()

/**
 * Each entry must read "field direction" with one space, because the rating call splits it there,
 * and the field must be a key of the rating row.
 */
const orders = ['rank asc', 'investors desc', 'geometricAverageReturnMonthly desc', 'returnWeek desc', 'accountId desc']
route('GET /copytrade/api/rating/:widget', call => {
  isWidgetCall(call)
  const asked = read(call, ['$top', '$skip', '$count', '$orderby', '$filter', 'widget_key'], orders)
  const [field = 'rank', direction] = (asked.order ?? 'rank asc').split(' ')
  // A quote inside a name comes doubled: `accountName eq 'Bull''s Eye'` is caught as `Bull''s Eye`
  // and turned into `Bull's Eye` below. The `!== undefined` tests keep an empty name apart from no
  // name filter.
  const [, name] = /^accountName eq '((?:[^']|'')*)'$/.exec(asked.filter ?? '') ?? []
  // `profileId in (3, 8)` yields the text "3, 8"; `Number` ignores the space after the comma.
  const [, ids] = /^profileId in \((\d+(?:,\s?\d+)*)\)$/.exec(asked.filter ?? '') ?? []
  must(!asked.filter || name !== undefined || ids, `the rating service can't filter by "${asked.filter}"`)
  // The first `filter` makes a new array, so the sort below leaves the cached ranking in its
  // order. Ranks still refer to the full list, so a filtered row may well start at rank 7. A field
  // that is missing sorts as 0.
  const rows = ranked()
    .filter(row => name === undefined || row.accountName === name.replaceAll("''", "'"))
    .filter(row => !ids || ids.split(',').map(Number).includes(row.profileId))
    .sort((a, b) => (direction === 'asc' ? 1 : -1) * (Number(a[field] ?? 0) - Number(b[field] ?? 0)))
  return paged(rows, asked)
})
route('GET /copytrade/api/rating/:widget/search', call => {
  isWidgetCall(call)
  // Taken straight from `providers`, so a new or changed name shows without waiting for a ranking.
  return { items: providers.map(({ nickname }) => ({ nm: nickname })) }
})
route('GET /copytrade/api/rating/:widget/profile/:id', call => {
  isWidgetCall(call)
  return found(
    ranked().find(({ profileId }) => String(profileId) === call.params.id),
    'ProviderNotFound',
  )
})

/** Histories and reports go by the rating service's own number. */
const traderOf = (call: Call) => {
  isWidgetCall(call)
  // Two outcomes to keep apart: an unknown number is refused with 404, while a known provider
  // without a `trader` gives undefined, for which the callers answer with something empty.
  return found(
    providers.find(({ accountId }) => String(accountId) === call.params.id),
    'AccountNotFound',
  ).trader
}
route('GET /copytrade/rating/api/history/:id/monthly', call => {
  const trader = traderOf(call)
  return trader ? monthsOf(trader).map(month => ({ accountId: Number(call.params.id), ...month })) : []
})
route('GET /copytrade/rating/api/history/:id/charts', call => {
  // `detalization` is required: left out, it becomes an empty text and fails the check below.
  const { detalization = '', start } = call.query
  must(/^(Daily|Detailed)$/.test(detalization), `no such detail: ${detalization}`)
  must(!start || /^\d{4}-\d\d-\d\dT[\d:.]+Z$/.test(start), `a history starts at a UTC time: ${start}`)
  // Without a `start` the history is asked from time 0, so nothing is cut off at its beginning.
  const trader = traderOf(call)
  return trader
    ? historyOf(trader, { start: start ? Date.parse(start) : 0, isDetailed: detalization === 'Detailed' })
    : []
})
route('GET /copytrade/rating/api/reports/:id/:type', call => {
  const trader = traderOf(call)
  const type = call.params.type ?? ''
  must(['trading', 'instruments', 'indicators'].includes(type), `no report "${type}"`)
  // The empty answer keeps the shape of the report asked for: 'instruments' still has its list.
  if (!trader) return type === 'instruments' ? { distribution: [] } : {}
  if (type === 'trading') return tradingReport(trader)
  return type === 'instruments' ? instrumentsReport(trader) : { maxDrawdown: figuresOf(trader).maxDrawdown }
})
