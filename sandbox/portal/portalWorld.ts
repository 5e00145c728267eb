// Who is who on the copy-trading portal: clients with their trading log-ins, providers with offers, subscriptions, and
// what followers copied and paid. A new run starts with the same people.

import { ticketAt } from '../world/books'
import { type Account, accountByCode } from '../world/world'
import { allTrades, outcome, round2, serverIso, symbolsOf, type Trade, type Trader } from './traders'

const DAY = 86_400_000
/**
 * The number of whole UTC days since 1970. First trading days are counted from it, so the seeded
 * people move along with the calendar.
 */
const today = () => Math.floor(Date.now() / DAY)

/**
 * `externalAccount` is the trading log-in as a number, where the world has it as a text code.
 * Several of these can share one `clientId`; that is how one client has several log-ins.
 */
export type PortalAccount = {
  id: number
  clientId: number
  externalAccount: number
  externalName: string
  state: 'Active' | 'Inactive'
  updatedUtc: string
  serverId: number
}
/**
 * `fee` is a percentage of the profit, and a `minBalance` of null means that there is no minimum.
 */
export type Offer = {
  id: number
  providerId: number
  performance: { fee: number; interval: 'Daily' | 'Weekly' | 'Monthly' | 'PerTrade' }
  filters: { minBalance: number | null }
}
export type Provider = {
  id: number
  /** Its number in the rating service. */
  accountId: number
  clientId: number
  nickname: string
  externalAccount: number
  serverId: number
  paymentAccountId: number
  summary?: string
  avatar?: string
  trader?: Trader
  /** Followers on other platforms, whom this portal doesn't know by name. */
  otherFollowers: number
}
/**
 * `riskRatio` has two meanings: with `Multiply` it is a factor on the provider's volume, with
 * `Fixed` it is the volume itself.
 */
export type Strategy = { type: 'Multiply' | 'Fixed'; riskRatio: number; direction: 'Direct' | 'Reverse' }
/**
 * `riskFactor` is the largest volume allowed for a copy, null for no limit. The action says
 * whether a larger one is left out or cut down to it.
 */
type Correction = { action: 'Skip' | 'ScaleDown'; riskFactor: number | null }
export type Rule = { parameter: string; threshold: number; subscriptionAction: string; tradingAction: string }
/** The settings from a moment on: what was copied before keeps its size. */
type Phase = { from: number; isCopying: boolean; strategy: Strategy; correction: Correction }
/**
 * An ended subscription stays in the list with `ended` set, because its copies and fees are still
 * worked out from it. `phases` must be in order of `from`, since `phaseAt` takes the last that
 * fits.
 */
export type Subscription = {
  id: number
  providerId: number
  offerId: number
  clientId: number
  externalAccount: number
  registered: number
  activated?: number
  ended?: { at: number; keepPositions: boolean }
  phases: Phase[]
  rules: Rule[]
}

/**
 * One counter serves log-ins, offers, subscriptions and newly registered clients. The seeding
 * below draws from it as well, so a step added in between shifts every number after it.
 */
let lastId = 100
export const nextId = () => ++lastId

/**
 * These four lists are the portal's whole state. The other modules share and change these same
 * arrays, so they must be altered in place and never replaced.
 */
export const accounts: PortalAccount[] = []
export const providers: Provider[] = []
export const offers: Offer[] = []
export const subscriptions: Subscription[] = []

/** The portal's number for a trading server. */
export const serverIdOf = ({ serverName, platformTypeCode }: Account) =>
  serverName === 'Korvel-S3-Main' ? 7 : platformTypeCode === 'MT5' ? 4 : 1

export const loginOf = (externalAccount: number) => accountByCode(String(externalAccount))
export const isRunning = ({ ended }: Subscription) => !ended

/**
 * Adds the log-in without looking for an earlier one; the routes check for that first. A log-in
 * unknown to the trading world gets server 1. `daysAgo` only sets back the time of the last
 * update.
 */
export function bind(clientId: number, externalAccount: number, externalName: string, daysAgo = 0): PortalAccount {
  const found = accountByCode(String(externalAccount))
  const account: PortalAccount = {
    id: nextId(),
    clientId,
    externalAccount,
    externalName,
    state: 'Active',
    updatedUtc: new Date(Date.now() - daysAgo * DAY).toISOString(),
    serverId: found ? serverIdOf(found) : 1,
  }
  accounts.push(account)
  return account
}

// --- Copies and fees ----------------------------------------------------------------------------------------------

type Copy = Trade & { position: number; copyPosition: number; isOpen: boolean } & ReturnType<typeof outcome>

/**
 * With phases from 10:00 and 12:00, a time of 11:00 gives the first and 12:00 sharp the second.
 * Before the first phase there is none.
 */
const phaseAt = ({ phases }: Subscription, time: number) => phases.filter(({ from }) => from <= time).at(-1)

/** What a subscription has copied, oldest first. */
export function copiesOf(subscription: Subscription): Copy[] {
  const trader = providers.find(({ id }) => id === subscription.providerId)?.trader
  const { ended } = subscription
  if (!trader) return []
  // Nothing is stored about copies: each call works them out again from the provider's trades and
  // the settings.
  return allTrades(trader).flatMap(trade => {
    // The settings at the moment of opening decide. A later change affects neither the size nor
    // the direction of what is already open.
    const phase = phaseAt(subscription, trade.openTime)
    if (!phase?.isCopying || (ended && trade.openTime >= ended.at)) return []
    const { strategy, correction } = phase
    // For a trade of 0.4 lots and a ratio of 0.5, `Fixed` gives 0.5 lots and `Multiply` 0.2.
    const wanted = strategy.type === 'Fixed' ? strategy.riskRatio : trade.volume * strategy.riskRatio
    const most = correction.riskFactor ?? Number.POSITIVE_INFINITY
    // With a limit of 0.3 and 0.5 wanted, `Skip` leaves the trade out; `ScaleDown` goes on and
    // gets 0.3 below.
    if (wanted > most && correction.action === 'Skip') return []
    // Leaving without keeping the positions closes what is still open at that moment. The minimum
    // leaves alone the trades that had closed before.
    const closeTime = ended && !ended.keepPositions ? Math.min(trade.closeTime, ended.at) : trade.closeTime
    // `Reverse` turns the side round: a sell gives `false === false`, and so a buy. The volume is
    // never below 0.01, so a wanted 0.001 is rounded to 0 and then raised to 0.01.
    const copy = {
      ...trade,
      isBuy: trade.isBuy === (strategy.direction === 'Direct'),
      volume: Math.max(0.01, round2(Math.min(wanted, most))),
      closeTime,
    }
    const position = ticketAt(trade.openTime, subscription.id, trade.ticket)
    // `outcome` is worked out from the changed copy, not from the provider's trade, so that the
    // result fits its own side, volume and closing time.
    return { ...copy, ...outcome(copy), position, copyPosition: trade.ticket, isOpen: closeTime > Date.now() }
  })
}

/** When the fee on a profit made at some time is charged. */
function feeTime(time: number, interval: Offer['performance']['interval']) {
  // All periods end at midnight UTC.
  const date = new Date(time)
  if (interval === 'PerTrade') return time
  // The midnight after the closing, even for a trade closed exactly at midnight.
  if (interval === 'Daily') return (Math.floor(time / DAY) + 1) * DAY
  // The Monday after the closing. `(day + 6) % 7` counts from Monday as 0: a Wednesday gives 2 and
  // adds 5 days, a Sunday gives 6 and adds 1, and a Monday adds a full 7.
  if (interval === 'Weekly') return (Math.floor(time / DAY) + 7 - ((date.getUTCDay() + 6) % 7)) * DAY
  // December works too: month 12 runs over into January of the next year.
  return Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1, 1)
}

/**
 * `time` is when the fee is charged, not when the profit was made. The number joins the minute of
 * charging to the last three digits of the subscription's: minute 28401120 and subscription 105
 * give 28401120105. It therefore stays the same each time the fees are worked out.
 */
export type Fee = { id: number; subscription: Subscription; time: number; amount: number }
/** Performance fees charged so far, oldest first. */
export function feesOf(subscription: Subscription): Fee[] {
  const offer = offers.find(({ id }) => id === subscription.offerId)
  // A missing offer and a fee of 0 both mean that nothing is ever charged.
  if (!offer?.performance.fee) return []
  const { fee, interval } = offer.performance
  // Profits are added up by the time their fee falls due, so losses count against gains of the
  // same period: 120 and -50 in one month at 20 per cent cost 14. A period that ends in a loss
  // costs nothing, and the loss isn't carried into the next.
  const profits = new Map<number, number>()
  for (const { isOpen, closeTime, profit } of copiesOf(subscription)) {
    if (isOpen) continue
    const time = feeTime(closeTime, interval)
    profits.set(time, (profits.get(time) ?? 0) + profit)
  }
  // A period that is still running has its due time ahead and is left out until then.
  return [...profits]
    .filter(([time, profit]) => time <= Date.now() && profit > 0)
    .map(([time, profit]) => ({
      id: Math.floor(time / 60_000) * 1000 + (subscription.id % 1000),
      subscription,
      time,
      amount: round2((profit * fee) / 100),
    }))
}

const monthOf = (time: number) => `${serverIso(time).slice(0, 7)}-01T00:00:00`
/**
 * Sums up by month, oldest first. Months without an entry are missing from the result, not zero.
 * Rounding waits until the end, so that small errors don't add up.
 */
export function byMonth(entries: { time: number; amount: number }[]) {
  const months = new Map<string, number>()
  for (const { time, amount } of entries) months.set(monthOf(time), (months.get(monthOf(time)) ?? 0) + amount)
  return [...months].sort(([a], [b]) => (a < b ? -1 : 1)).map(([time, value]) => ({ time, value: round2(value) }))
}

/** The figures of some subscriptions together: in all, or those of this month. The history always has every month. */
export function metricsOf(some: Subscription[], { isOfMonth = false } = {}) {
  const counts = (time: number) => !isOfMonth || monthOf(time) === monthOf(Date.now())
  // An open copy counts as of now, since its closing time lies ahead. Its profit so far therefore
  // belongs to the current month.
  const entries = some.flatMap(copiesOf).map(({ isOpen, closeTime, profit }) => ({
    time: isOpen ? Date.now() : closeTime,
    amount: profit,
  }))
  const copies = entries.filter(({ time }) => counts(time))
  // Fees go by the time of charging, so a monthly fee on last month's profit counts in this month.
  const fees = some.flatMap(feesOf).filter(({ time }) => counts(time))
  const total = (amounts: number[]) => round2(amounts.reduce((all, amount) => all + amount, 0))
  // The history is made from `entries`, not from the filtered `copies`; that is why it has every
  // month even when the other figures cover one.
  return {
    totalProfit: total(copies.map(({ amount }) => amount)),
    copiedPositions: copies.length,
    paidFees: total(fees.map(({ amount }) => amount)),
    profitHistory: byMonth(entries),
  }
}

// --- The people ---------------------------------------------------------------------------------------------------

const forex = symbolsOf('F')
const gold = ['XAUUSD', 'XAGUSD']
const indices = ['NAS100', 'US30', 'GER40-', 'HK50', 'JPN225-']
/**
 * Dealt out in turn by a name's place in the list: the first and the seventh name share a style.
 * Adding or moving a style changes most providers.
 */
const styles = [
  {
    symbols: gold,
    leverage: 1.1,
    about: 'Gold and silver only, with a stop on every order. I trade the London morning and close before the evening.',
  },
  {
    symbols: forex.slice(0, 6),
    leverage: 2,
    about: 'Trend following on the major pairs. Few trades, held for a day at most.',
  },
  { symbols: ['USOil', 'UKOil', 'XAUUSD'], leverage: 0.8, about: 'Crude oil around the weekly inventory report.' },
  {
    symbols: indices,
    leverage: 0.9,
    about: 'Stock indices at their opening hours. I stay out when there is no clear direction.',
  },
  {
    symbols: [...gold, ...forex.slice(0, 4), 'NAS100', 'USOil'],
    leverage: 1.4,
    about:
      'A mixed portfolio with fixed rules: never more than two positions at a time, never more than one per cent of the account at risk, and no trades within half an hour of important news. The rules have not changed since the account was opened. Losing weeks happen, so please copy with an amount that lets you sleep, and give it at least three months before you judge.',
  },
  { symbols: forex.slice(4, 12), leverage: 1.6, about: '日圓及交叉盤短線交易，嚴守止損，不加倍不攤平。' },
]
/**
 * A name's place decides everything about its provider, so new names belong at the end. Numbers
 * start at 11, and the 60th name would get 70, which is taken by `OWN_PROVIDER`. Names after a
 * line break carry it with them, hence the trimming.
 */
const names =
  `Northwind FX|Golden Anchor|Steady Hands|Blue Heron Capital|O'Neil Macro|Lotus Trend|Quiet Harbour|Morning Star Gold|
Riverstone|Tiger Lily|Clockwork Pips|Silver Birch|Summit Ridge|Paper Crane|Red Lantern|Old Oak Trading|Cobalt Wave|Marble Arch|
Slow Burn|Kite & Key|Desert Fox|Polar Route|Amber Road|Second Wind|金色年華|穩步向前|Copper Kettle|Night Train|Wild Orchid|
Open Water|Falcon Eye|Granite Point|Little Dipper|Sea Change|Tea House FX|長江交易|Violet Hour|Iron Bridge|First Light|Evergreen|
High Meadow|Sand Dollar|Whale Song|Winter Garden|Broad Street|Compass Rose|Tailwind|Last Resort`
    .split('|')
    .map(name => name.trim())

const intervals = ['Monthly', 'Weekly', 'Monthly', 'PerTrade', 'Daily'] as const
/**
 * Doesn't look for an earlier offer of the provider; the route does that before it calls this.
 */
export function addOffer(providerId: number, performance: Offer['performance'], minBalance: number | null = null) {
  const offer: Offer = { id: nextId(), providerId, performance, filters: { minBalance } }
  offers.push(offer)
  return offer
}

names.forEach((nickname, i) => {
  const style = styles[i % styles.length] as (typeof styles)[number]
  const id = 11 + i
  // One that has traded everything, one without a picture, one without an offer.
  const symbols = i === 3 ? forex : style.symbols
  // Every figure is worked out from the place `i`, with no chance involved, so each run has the
  // same people. For `i` = 1 that is provider 12, who began 101 days ago with a deposit of 19000,
  // a skill of 0.5775 and 0.95 trades per day. These providers' log-ins aren't bound, so
  // `accounts` doesn't have them.
  providers.push({
    id,
    accountId: 501 + i,
    clientId: 1000 + i,
    nickname,
    externalAccount: 330_000 + i,
    serverId: i % 16 === 15 ? 7 : 1,
    paymentAccountId: 0,
    summary: i % 7 === 6 ? undefined : style.about,
    avatar: i === 8 ? undefined : `p${id}.svg`,
    trader: {
      seed: id,
      firstDay: today() - (i === 3 ? 520 : 40 + ((i * 61) % 700)),
      deposit: 2000 + ((i * 37) % 20) * 1000,
      symbols,
      skill: 0.505 + ((i * 29) % 48) * 0.0025,
      leverage: style.leverage,
      tradesPerDay: i === 3 ? 2.4 : 0.7 + (i % 5) * 0.25,
    },
    otherFollowers: (i * 53) % 190,
  })
  // Fees run from 0 to 30 in steps of 5, which stays within the limit for offers made in the app.
  // Provider 11 has `i` = 0 and so no fee; provider 12 takes 5 per cent weekly.
  if (i !== 12) addOffer(id, { fee: (i % 7) * 5, interval: intervals[i % 5] ?? 'Monthly' }, i % 6 === 5 ? 1000 : null)
})

/**
 * Copies at the provider's own size and direction, without a limit. `subscribe` starts from it
 * with copying switched off.
 */
const plain: Omit<Phase, 'from'> = {
  isCopying: true,
  strategy: { type: 'Multiply', riskRatio: 1, direction: 'Direct' },
  correction: { action: 'Skip', riskFactor: null },
}
const offerOf = (providerId: number) => offers.find(offer => offer.providerId === providerId)

/**
 * A new subscription copies nothing yet: its only phase is a paused one. `change` with `isCopying`
 * is what sets it going.
 */
export function subscribe(
  account: PortalAccount,
  providerId: number,
  offerId: number,
  from = Date.now(),
): Subscription {
  const subscription: Subscription = {
    id: nextId(),
    providerId,
    offerId,
    clientId: account.clientId,
    externalAccount: account.externalAccount,
    registered: from,
    phases: [{ ...plain, from, isCopying: false }],
    rules: [],
  }
  subscriptions.push(subscription)
  return subscription
}
/** New settings from a moment on. */
export function change(subscription: Subscription, part: Partial<Omit<Phase, 'from'>>, from = Date.now()) {
  // The new phase takes over whatever `part` doesn't name from the one before. `from` mustn't be
  // earlier than the last phase, or `phaseAt` would choose wrongly.
  const last = subscription.phases.at(-1) ?? { ...plain, from }
  subscription.phases.push({ ...last, ...part, from })
  // `??=` keeps the time of the first activation when copying is paused and taken up again.
  if (part.isCopying) subscription.activated ??= from
}

/** Copies the last `count` finished trades of a provider, and goes on copying unless it is paused after them. */
function follow(account: PortalAccount, providerId: number, count: number, isPaused = false) {
  const trader = providers.find(({ id }) => id === providerId)?.trader
  const offer = offerOf(providerId)
  // Nothing is made for a provider without trades or without an offer, so callers must expect
  // undefined.
  if (!trader || !offer) return
  const trades = allTrades(trader).filter(({ closeTime }) => closeTime < Date.now())
  // Counted from the end: 3 takes the third to last. With too few trades it falls back to now, so
  // that only future ones are copied. `count` must be at least 1, as `at(-0)` is the oldest trade.
  const first = trades.at(-count)?.openTime ?? Date.now()
  // Registered two minutes and active one minute before that trade opened, so that its opening
  // falls within the copying phase.
  const subscription = subscribe(account, providerId, offer.id, first - 120_000)
  change(subscription, plain, first - 60_000)
  // One second after the last finished trade opened: that one is still copied, and whatever opens
  // later isn't.
  if (isPaused) change(subscription, { isCopying: false }, (trades.at(-1)?.openTime ?? first) + 1000)
  return subscription
}

/**
 * Bound before her second log-in, which makes it the one that the routes find first for client 3.
 */
const alice = bind(3, 210_001, 'Alice Tan', 4)
bind(3, 510_001, 'Alice Tan', 30)
const first = follow(alice, 12, 45)
// A rule on the first subscription, so that there is one with a rule to show from the start.
first?.rules.push({ parameter: 'TotalLoss', threshold: 5000, subscriptionAction: 'Suspend', tradingAction: 'CloseAll' })
follow(alice, 11, 10, true) // its offer has no fee

const kenji = bind(4, 210_021, 'Kenji Mori', 2)
const busy = bind(4, 210_022, 'Kenji Mori', 9)
const begun = bind(4, 210_023, 'Kenji Mori', 40)
// Copies 12, 21, 30, 39 and 48 trades in turn; the third, of provider 18, is the paused one.
for (const [i, providerId] of [13, 15, 18, 20, 22].entries()) follow(busy, providerId, 12 + i * 9, i === 2)
follow(begun, 11, 3) // its offer has no fee

/**
 * Above the numbers 11 to 58 that the list of names takes up.
 */
const OWN_PROVIDER = 70
// This provider trades on a log-in that a user of the app owns. Through the shared
// `externalAccount`, his trades and the fees he receives go into that account's book.
providers.push({
  id: OWN_PROVIDER,
  accountId: 570,
  clientId: kenji.clientId,
  nickname: 'Paper Lanterns',
  externalAccount: kenji.externalAccount,
  serverId: 1,
  paymentAccountId: kenji.id,
  summary: 'Gold in the Asian session. Small positions, and flat before New York opens.',
  avatar: `p${OWN_PROVIDER}.svg`,
  trader: {
    seed: OWN_PROVIDER,
    firstDay: today() - 260,
    deposit: 8000,
    symbols: gold,
    skill: 0.6,
    leverage: 1,
    tradesPerDay: 1.1,
  },
  otherFollowers: 0,
})
addOffer(OWN_PROVIDER, { fee: 20, interval: 'Monthly' }, 500)
/** His followers. Two came within the last week, and one came and went; some others have left as well. */
for (let i = 0; i < 16; i++) {
  // Only the client and the log-in matter to `follow`. The copy isn't added to `accounts`, so
  // these followers exist in their subscriptions alone.
  const follower = { ...kenji, clientId: 2000 + i, externalAccount: 340_000 + i }
  // The first three copy 2, 4 and 6 trades; from the fourth on it is 42, 56 and so on up to 210.
  const subscription = follow(follower, OWN_PROVIDER, i < 3 ? 2 + 2 * i : i * 14)
  // Applies to 2, 7 and 12, who left that many days ago and had their open positions closed then.
  if (subscription && i % 5 === 2) subscription.ended = { at: Date.now() - i * DAY, keepPositions: false }
}
