// The copy-trading portal: the broker serves it under its own address, but it has its own tokens, its own wording of
// errors and queries of its own kind.
import { randomUUID } from 'node:crypto'
import { backEnd, type Call, must, Picture, PortalRefusal, Refusal, route } from '../router'
import { portrait } from '../world/pictures'
import { accountByCode, caller, users } from '../world/world'
import {
  accounts,
  addOffer,
  bind,
  byMonth,
  change,
  copiesOf,
  feesOf,
  metricsOf,
  nextId,
  type Offer,
  offers,
  type PortalAccount,
  type Provider,
  providers,
  type Rule,
  type Strategy,
  type Subscription,
  serverIdOf,
  subscribe,
  subscriptions,
} from './portalWorld'
import {
  allTrades,
  daysOf,
  figuresOf,
  historyOf,
  instrumentsReport,
  monthsOf,
  outcome,
  serverIso,
  tradingReport,
} from './traders'

// --- Queries ------------------------------------------------------------------------------------------------------

type Queries = { top?: number; skip: number; order?: string; filter?: string }

/** Reads a query strictly: only these names, and the forms that the portal understands. */
function read({ query }: Call, known: string[], orders: string[] = []): Queries {
  for (const name of Object.keys(query)) must(known.includes(name), `the portal knows no query field "${name}" here`)
  const { $top, $skip, $count, $orderby, $filter, scope } = query
  must(!$top || /^[1-9]\d{0,3}$/.test($top), `"$top" is a number from 1: ${$top}`)
  must(!$skip || /^\d+$/.test($skip), `"$skip" is a number: ${$skip}`)
  must(!$count || $count === 'true', `"$count" is true or absent: ${$count}`)
  must(!$orderby || orders.includes($orderby), `the portal can't order by "${$orderby}" here`)
  must(!scope || /^all$/i.test(scope), `no such scope: ${scope}`)
  return { top: $top ? Number($top) : undefined, skip: Number($skip ?? 0), order: $orderby, filter: $filter }
}
function paged<Item>(items: Item[], { top, skip }: Queries) {
  return { items: items.slice(skip, top && skip + top), count: items.length }
}
const refuse = (name: string, status = 400): never => {
  throw new PortalRefusal(name, status)
}
const found = <Item>(item: Item | undefined, name: string): Item => item ?? refuse(name, 404)

// --- Tokens -------------------------------------------------------------------------------------------------------

const tokens = new Map<string, number>()
/** A newly registered client gets its token only after some tries, as it takes a while to be known everywhere. */
const delays = new Map<number, number>()
const loginOf = (externalAccount: number) => accountByCode(String(externalAccount))

backEnd('POST /app/app-api/auth/generate', call => {
  const { serverId, username, ...rest } = call.body as { serverId: number; username: string }
  must(Object.keys(rest).length === 0, 'a portal token is asked for with `serverId` and `username` alone')
  const login = caller(call).accounts.find(({ accountCode }) => accountCode === username)
  if (!login) throw new Refusal('ACS-102', 403)
  must(serverIdOf(login) === serverId, `account ${username} isn't on the portal's server ${serverId}`)
  const account = accounts.find(({ externalAccount }) => String(externalAccount) === username)
  if (!account) throw new Refusal('APP-404', 404)
  const waits = delays.get(account.clientId) ?? 0
  if (waits) {
    delays.set(account.clientId, waits - 1)
    throw new Refusal('APP-404', 404)
  }
  const known = [...tokens].find(([, clientId]) => clientId === account.clientId)?.[0]
  const accessToken = known ?? randomUUID()
  tokens.set(accessToken, account.clientId)
  return { accessToken }
})

/** The portal client behind a call. */
const clientOf = ({ token }: Call) => tokens.get(token ?? '') ?? refuse('NotAuthorized', 401)

// --- Ratings ------------------------------------------------------------------------------------------------------

/** As the sandbox's own settings name it. */
const WIDGET = '1'
const isWidgetCall = ({ params, query }: Call) => {
  must(query.widget_key === 'social_platform_ratings', 'the rating service wants its `widget_key`')
  must(!params.widget || params.widget === WIDGET, `no rating list ${params.widget}`)
}
const isRunning = ({ ended }: Subscription) => !ended
const followersOf = ({ id, otherFollowers }: Provider) =>
  otherFollowers + subscriptions.filter(({ providerId, ended }) => providerId === id && !ended).length
const avatarPath = ({ avatar }: Provider) => (avatar ? { avatarPath: `files/avatars/${avatar}` } : undefined)

function ratingOf(provider: Provider) {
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
type Rating = ReturnType<typeof ratingOf> & { sharpeRatio?: number; rank: number } & Record<string, unknown>

let ranking: { at: number; rows: Rating[] } = { at: 0, rows: [] }
const changed = () => {
  ranking.at = 0
}
/** All providers by rank: by what they win for the risk they take. Worked out anew once a minute. */
function ranked() {
  if (Date.now() - ranking.at < 60_000) return ranking.rows
  const rows = providers.map(ratingOf) as Rating[]
  rows.sort((a, b) => (b.sharpeRatio ?? -99) - (a.sharpeRatio ?? -99))
  rows.forEach((row, i) => {
    row.rank = i + 1
  })
  ranking = { at: Date.now(), rows }
  return rows
}

// Working out years of trades takes a second in all, so it is done bit by bit before anybody asks.
for (const [i, { trader }] of providers.entries()) if (trader) setTimeout(() => daysOf(trader), i * 50).unref()

const orders = ['rank asc', 'investors desc', 'geometricAverageReturnMonthly desc', 'returnWeek desc', 'accountId desc']
route('GET /copytrade/api/rating/:widget', call => {
  isWidgetCall(call)
  const asked = read(call, ['$top', '$skip', '$count', '$orderby', '$filter', 'widget_key'], orders)
  const [field = 'rank', direction] = (asked.order ?? 'rank asc').split(' ')
  const [, name] = /^accountName eq '((?:[^']|'')*)'$/.exec(asked.filter ?? '') ?? []
  const [, ids] = /^profileId in \((\d+(?:,\s?\d+)*)\)$/.exec(asked.filter ?? '') ?? []
  must(!asked.filter || name !== undefined || ids, `the rating service can't filter by "${asked.filter}"`)
  const rows = ranked()
    .filter(row => name === undefined || row.accountName === name.replaceAll("''", "'"))
    .filter(row => !ids || ids.split(',').map(Number).includes(row.profileId))
    .sort((a, b) => (direction === 'asc' ? 1 : -1) * (Number(a[field] ?? 0) - Number(b[field] ?? 0)))
  return paged(rows, asked)
})
route('GET /copytrade/api/rating/:widget/search', call => {
  isWidgetCall(call)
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
  const { detalization = '', start } = call.query
  must(/^(Daily|Detailed)$/.test(detalization), `no such detail: ${detalization}`)
  must(!start || /^\d{4}-\d\d-\d\dT[\d:.]+Z$/.test(start), `a history starts at a UTC time: ${start}`)
  const trader = traderOf(call)
  return trader
    ? historyOf(trader, { start: start ? Date.parse(start) : 0, isDetailed: detalization === 'Detailed' })
    : []
})
route('GET /copytrade/rating/api/reports/:id/:type', call => {
  const trader = traderOf(call)
  const type = call.params.type ?? ''
  must(['trading', 'instruments', 'indicators'].includes(type), `no report "${type}"`)
  if (!trader) return type === 'instruments' ? { distribution: [] } : {}
  if (type === 'trading') return tradingReport(trader)
  return type === 'instruments' ? instrumentsReport(trader) : { maxDrawdown: figuresOf(trader).maxDrawdown }
})

// --- Accounts -----------------------------------------------------------------------------------------------------

const S = '/copytrade/socialtrading/api'
const shown = ({ serverId, ...account }: PortalAccount) => account

route(`GET ${S}/accounts`, call => {
  const client = clientOf(call)
  const { filter, ...rest } = read(call, ['$filter'])
  const [, wanted] = /^clientId eq (\d+)$/.exec(filter ?? '') ?? []
  must(!filter || wanted, `accounts can't be filtered by "${filter}"`)
  const own = accounts.filter(({ clientId }) => clientId === client && (!wanted || String(clientId) === wanted))
  return paged(own.map(shown), rest)
})
route(`GET ${S}/accounts/:client`, call => {
  const client = clientOf(call)
  if (call.params.client !== String(client)) refuse('Forbidden', 403)
  return shown(
    found(
      accounts.find(({ clientId }) => clientId === client),
      'AccountNotFound',
    ),
  )
})

type Login = { externalLogin: number; externalPassword: string; serverId: number }
/** The trading server's word on a log-in and its password. */
function signIn({ externalLogin, externalPassword, serverId }: Login, wrong: string) {
  must(typeof externalLogin === 'number' && typeof serverId === 'number', 'log-in and server travel as numbers')
  const login = loginOf(externalLogin)
  const owner = users.find(user => user.accounts.some(account => account === login))
  if (!login?.isLive || !owner || owner.password !== externalPassword) return refuse(wrong)
  if (serverIdOf(login) !== serverId) return refuse('AccountHasAnotherServer')
  return { login, name: owner.name }
}

route(`POST ${S}/accounts`, call => {
  const client = clientOf(call)
  const body = call.body as Login & { clientId: number }
  if (body.clientId !== client) refuse('AccountHasAnotherClient')
  const { name } = signIn(body, 'AccountInvalidCredentials')
  if (accounts.some(({ externalAccount }) => externalAccount === body.externalLogin)) refuse('AccountHasCreated')
  return shown(bind(client, body.externalLogin, name))
})
/** A log-in that the portal hasn't seen yet becomes a client of its own. */
function register(body: Login, refusal: string) {
  const { name } = signIn(body, 'ClientInvalidCredentials')
  if (accounts.some(({ externalAccount }) => externalAccount === body.externalLogin)) refuse('ClientExternalDuplicated')
  if (loginOf(body.externalLogin)?.accountType === 1) refuse(refusal)
  const account = bind(nextId(), body.externalLogin, name)
  delays.set(account.clientId, 3)
  return account
}

backEnd('POST /app/app-api/app/verify/client', call => {
  const { clientId, tradingAccounts } = call.body as { clientId: number; tradingAccounts: number[] }
  must(typeof clientId === 'number' && tradingAccounts.every(Number.isInteger), 'client and log-ins travel as numbers')
  const own = caller(call).accounts.filter(({ isLive, accountType }) => isLive && accountType !== 1)
  const server = accounts.find(account => account.clientId === clientId)?.serverId
  return tradingAccounts.filter(login =>
    own.some(account => Number(account.accountCode) === login && serverIdOf(account) === server),
  )
})

// --- Subscriptions ------------------------------------------------------------------------------------------------

function subscriptionRecord(subscription: Subscription) {
  const { id, providerId, offerId, clientId, externalAccount, registered, activated, ended, rules } = subscription
  const now = subscription.phases.at(-1)
  return {
    ...{ id, providerId, offerId, clientId, externalAccount },
    state: ended ? 'Archived' : 'Active',
    activationStatus: !ended && !!now?.isCopying,
    registerTime: serverIso(registered),
    activationTime: activated && serverIso(activated),
    refs: { provider: { name: providers.find(provider => provider.id === providerId)?.nickname } },
    strategy: now?.strategy,
    correction: now?.correction,
    risks: { rules },
  }
}
const own = (call: Call) => {
  const client = clientOf(call)
  return subscriptions.filter(({ clientId }) => clientId === client)
}
const named = (call: Call) =>
  found(
    own(call).find(({ id }) => String(id) === call.params.id),
    'SubscriptionNotFound',
  )
const running = (call: Call) => {
  const subscription = named(call)
  return subscription.ended ? refuse('SubscriptionArchived') : subscription
}

route(`GET ${S}/subscriptions`, call => {
  const { filter, ...rest } = read(call, ['$count', 'scope', '$filter'])
  must(!filter || filter === "state eq 'Active'", `subscriptions can't be filtered by "${filter}"`)
  return paged(
    own(call)
      .filter(subscription => !filter || isRunning(subscription))
      .map(subscriptionRecord),
    rest,
  )
})
route(`GET ${S}/subscriptions/:id`, call => {
  read(call, ['$count', 'scope'])
  return subscriptionRecord(named(call))
})
route(`GET ${S}/subscriptions/:id/risks`, call => ({ rules: named(call).rules }))

const MOST = 5
function newSubscription(
  account: PortalAccount,
  body: { providerId: number; offerId: number; agent?: { source?: string } },
) {
  must(body.agent?.source === 'ManualInput', 'a subscription names its `agent`')
  const provider = found(
    providers.find(({ id }) => id === body.providerId),
    'ProviderNotFound',
  )
  const offer = found(
    offers.find(({ id }) => id === body.offerId),
    'OfferNotFound',
  )
  const login = account.externalAccount
  const present = subscriptions.filter(one => one.externalAccount === login && isRunning(one))
  if (offer.providerId !== provider.id) refuse('OfferHasDifferentProvider')
  if (provider.clientId === account.clientId) refuse('ClientSameOne')
  if (providers.some(({ externalAccount }) => externalAccount === login)) refuse('AccountIsProvider')
  if (present.some(({ providerId }) => providerId === provider.id)) refuse('SubscriptionDuplicated')
  if (present.length >= MOST) refuse('SubscriptionMaxLimitExceeded')
  if (provider.serverId === 7 && account.serverId !== 7) refuse('SubscriptionHasDifferentServer')
  if ((loginOf(login)?.balance ?? 0) < (offer.filters.minBalance ?? 0)) refuse('SubscriptionOfferMinBalanceError')
  changed()
  return subscriptionRecord(subscribe(account, provider.id, offer.id))
}
route(`POST ${S}/subscriptions`, call => {
  const client = clientOf(call)
  const body = call.body as { accountId: number; providerId: number; offerId: number }
  const account = accounts.find(({ id, clientId }) => id === body.accountId && clientId === client)
  return newSubscription(found(account, 'AccountNotFound'), body)
})
route(`POST ${S}/subscriptions/register`, ({ body }) => {
  const given = body as Login & { providerId: number; offerId: number }
  return newSubscription(register(given, 'SubscriptionCannotBeRegistered'), given)
})

const numeric = (text: unknown) => typeof text === 'string' && /^\d+(\.\d*)?$/.test(text)
function strategyOf({ type, direction, riskRatio }: Omit<Strategy, 'riskRatio'> & { riskRatio: string }): Strategy {
  must(/^(Multiply|Fixed)$/.test(type) && /^(Direct|Reverse)$/.test(direction), 'an unknown way of copying')
  must(typeof riskRatio === 'string', '`riskRatio` travels as text')
  const ratio = Number(riskRatio)
  const isMultiple = type === 'Multiply'
  if (!numeric(riskRatio) || ratio <= 0 || ratio > (isMultiple ? 10 : 50))
    refuse(isMultiple ? 'SubscriptionStrategyRiskRatioInvalid' : 'SubscriptionStrategyRiskVolumeInvalid')
  return { type, direction, riskRatio: ratio }
}
route(`PATCH ${S}/subscriptions/:id`, call => {
  const subscription = running(call)
  const { strategy, correction } = call.body as {
    strategy?: Parameters<typeof strategyOf>[0]
    correction?: { action: 'Skip' | 'ScaleDown'; riskFactor: string }
  }
  must(!strategy !== !correction, 'either the `strategy` or the `correction` changes')
  if (strategy) change(subscription, { strategy: strategyOf(strategy) })
  if (correction) {
    const { action, riskFactor } = correction
    must(/^(Skip|ScaleDown)$/.test(action), `no such correction: ${action}`)
    must(riskFactor === '' || numeric(riskFactor), '`riskFactor` travels as text, empty for none')
    change(subscription, { correction: { action, riskFactor: riskFactor ? Number(riskFactor) : null } })
  }
  return subscriptionRecord(subscription)
})
route(`POST ${S}/subscriptions/:id/activate`, call => {
  const subscription = running(call)
  const { activationStatus } = call.body as { activationStatus: boolean }
  must(typeof activationStatus === 'boolean', '`activationStatus` is true or false')
  if (activationStatus && subscription.phases.at(-1)?.isCopying) refuse('SubscriptionActivated')
  change(subscription, { isCopying: activationStatus })
  return subscriptionRecord(subscription)
})
route(`DELETE ${S}/subscriptions/:id`, call => {
  const subscription = running(call)
  const { keepPositions } = (call.body ?? {}) as { keepPositions?: boolean }
  must(typeof keepPositions === 'boolean', 'leaving a provider says in its body what becomes of the positions')
  subscription.ended = { at: Date.now(), keepPositions }
  changed()
  return subscriptionRecord(subscription)
})

const ruleValues: Record<keyof Omit<Rule, 'threshold'>, RegExp> = {
  parameter: /^(TotalLoss|TotalProfit|FloatingLoss)$/,
  subscriptionAction: /^(Keep|Suspend|Unsubscribe)$/,
  tradingAction: /^(CloseAll|CloseUnprofitable|CloseAllUnprofitable|KeepAll)$/,
}
route(`PATCH ${S}/subscriptions/:id/risks`, call => {
  const subscription = running(call)
  const { rules } = call.body as { rules: Rule[] }
  must(Array.isArray(rules), '`rules` is the whole list')
  for (const rule of rules) {
    for (const [field, values] of Object.entries(ruleValues))
      must(values.test(rule[field as keyof typeof ruleValues]), `no such ${field}: ${rule[field as 'parameter']}`)
    must(typeof rule.threshold === 'number' && rule.threshold > 0, 'a threshold is a number above 0')
  }
  if (new Set(rules.map(({ parameter }) => parameter)).size < rules.length)
    refuse('SubscriptionRiskParameterDuplicated')
  const profit = metricsOf([subscription]).totalProfit
  const isReached = ({ parameter, threshold }: Rule) =>
    (parameter === 'TotalProfit' && profit >= threshold) || (parameter === 'TotalLoss' && -profit >= threshold)
  const isNew = (rule: Rule) => !subscription.rules.some(old => JSON.stringify(old) === JSON.stringify(rule))
  if (rules.some(rule => isNew(rule) && isReached(rule))) refuse('SubscriptionRiskLevelAlreadyReached')
  subscription.rules = rules
  return { rules }
})

route(`GET ${S}/metrics/subscriptions`, call => metricsOf(own(call)))
route(`GET ${S}/metrics/subscriptions/:id`, call => metricsOf([named(call)]))

route(`GET ${S}/followers/:id/positions`, call => {
  const asked = read(call, ['$top', '$skip', '$orderby', '$count'], ['openTime desc'])
  const positions = copiesOf(named(call)).map(copy => ({
    position: copy.position,
    copyPosition: copy.copyPosition,
    symbol: copy.symbol,
    openDirection: copy.isBuy ? 'Buy' : 'Sell',
    openVolume: copy.volume,
    openTime: serverIso(copy.openTime),
    openPrice: copy.openPrice,
    closeTime: copy.isOpen ? null : serverIso(copy.closeTime),
    closePrice: copy.isOpen ? null : copy.closePrice,
    totalProfit: copy.profit,
    commission: 0,
    taxes: 0,
  }))
  return paged(
    positions.sort((a, b) => (a.openTime < b.openTime ? 1 : -1)),
    asked,
  )
})
route(`GET ${S}/followers/:id/deals`, call => {
  const asked = read(call, ['$top', '$skip', '$orderby', '$count'], ['time desc'])
  const deals = copiesOf(named(call)).flatMap(({ position, symbol, volume, isBuy, isOpen, ...copy }) => {
    const deal = (entry: string, time: number, price: number) => ({
      ...{ position, symbol, volume, price, entry },
      time: serverIso(time),
      direction: isBuy === (entry === 'In') ? 'Buy' : 'Sell',
    })
    const opening = deal('In', copy.openTime, copy.openPrice)
    return isOpen ? [opening] : [opening, deal('Out', copy.closeTime, copy.closePrice)]
  })
  return paged(
    deals.sort((a, b) => (a.time < b.time ? 1 : -1)),
    asked,
  )
})
route(`GET ${S}/transactions`, call => {
  const { filter, ...asked } = read(call, ['$filter', '$top', '$skip', '$orderby', '$count'], ['id desc'])
  const [isKnown, id] = /^(?:ownerId eq (\d+) and )?ownerType eq 'Subscription'$/.exec(filter ?? '') ?? []
  must(isKnown, `transactions can't be filtered by "${filter}"`)
  const fees = own(call)
    .filter(subscription => !id || String(subscription.id) === id)
    .flatMap(feesOf)
    .map(({ id: fee, subscription, time, amount }) => ({
      id: fee,
      platformId: fee % 1_000_000,
      processTime: serverIso(time),
      amount,
      processedAmount: amount,
      state: 'Processed',
      reason: 'PerformanceFee',
      ownerType: 'Subscription',
      ownerId: subscription.id,
      externalAccount: subscription.externalAccount,
      refs: { server: { name: loginOf(subscription.externalAccount)?.serverName } },
    }))
  return paged(
    fees.sort((a, b) => b.id - a.id),
    asked,
  )
})

// --- Providers and offers -----------------------------------------------------------------------------------------

const providerRecord = (provider: Provider) => ({
  id: provider.id,
  clientId: provider.clientId,
  nickname: provider.nickname,
  externalAccount: provider.externalAccount,
  paymentAccountId: provider.paymentAccountId,
  additional: { summary: provider.summary },
  public: provider.avatar ? { avatarPath: provider.avatar } : {},
})
const ownProvider = (call: Call, id: unknown = call.params.id) => {
  const client = clientOf(call)
  return found(
    providers.find(provider => String(provider.id) === String(id) && provider.clientId === client),
    'ProviderNotFound',
  )
}
const offersOf = (id: unknown) => offers.filter(({ providerId }) => String(providerId) === String(id))

route(`GET ${S}/providers`, call => {
  const client = clientOf(call)
  return paged(providers.filter(({ clientId }) => clientId === client).map(providerRecord), { skip: 0 })
})
route(`GET ${S}/providers/:id/offers`, call => paged(offersOf(ownProvider(call).id), { skip: 0 }))
route(`GET ${S}/brief/providers/:id/offers`, call => {
  clientOf(call)
  return paged(offersOf(call.params.id), { skip: 0 })
})
route(`GET ${S}/brief/offers/:id`, call => {
  clientOf(call)
  return found(
    offers.find(({ id }) => String(id) === call.params.id),
    'OfferNotFound',
  )
})
route(`GET ${S}/brief/providers/:id`, call => {
  clientOf(call)
  const provider = providers.find(({ id }) => String(id) === call.params.id)
  return { avatarPath: found(provider, 'ProviderNotFound').avatar }
})
route(`GET ${S}/providers/:id/subscriptions`, call => {
  const asked = read(call, ['$top', '$skip', '$count', 'scope'])
  const { id } = ownProvider(call)
  return paged(subscriptions.filter(({ providerId }) => providerId === id).map(subscriptionRecord), asked)
})
route(`GET ${S}/providers/:id/positions`, call => {
  const { filter, ...asked } = read(call, ['$top', '$skip', '$count', '$filter'])
  must(!filter || filter === "state eq 'Processed'", `positions can't be filtered by "${filter}"`)
  const { trader } = ownProvider(call)
  const trades = trader ? allTrades(trader) : []
  const closed = trades.filter(({ closeTime }) => closeTime <= Date.now())
  return paged(
    (filter ? closed : trades).reverse().map(trade => ({
      position: trade.ticket,
      symbol: trade.symbol,
      openTime: serverIso(trade.openTime),
      closeTime: serverIso(trade.closeTime),
      totalProfit: outcome(trade).profit,
    })),
    asked,
  )
})
route(`GET ${S}/metrics/providers/:id`, call => {
  const { id } = ownProvider(call)
  const fees = subscriptions.filter(({ providerId }) => providerId === id).flatMap(feesOf)
  return { feesHistory: byMonth(fees) }
})

const LEAST_BALANCE = 500
function newProvider(account: PortalAccount, nickname: unknown) {
  must(typeof nickname === 'string' && nickname, 'a provider has a `nickname`')
  const login = account.externalAccount
  if (providers.some(({ externalAccount }) => externalAccount === login)) refuse('ProviderDuplicated')
  if (subscriptions.some(one => one.externalAccount === login && isRunning(one))) refuse('AccountIsSubscriber')
  if (isTaken(nickname)) refuse('ProviderNameDuplicated')
  if ((loginOf(login)?.balance ?? 0) < LEAST_BALANCE) refuse('ProviderRegistrationInsufficientBalance')
  const id = nextId()
  const provider: Provider = {
    id,
    accountId: id + 5000,
    clientId: account.clientId,
    nickname,
    externalAccount: login,
    serverId: account.serverId,
    paymentAccountId: account.id,
    otherFollowers: 0,
  }
  providers.push(provider)
  changed()
  return providerRecord(provider)
}
const isTaken = (nickname: string, but?: Provider) =>
  providers.some(provider => provider !== but && provider.nickname.toLowerCase() === nickname.toLowerCase())

route(`POST ${S}/providers`, call => {
  const client = clientOf(call)
  const { accountId, nickname } = call.body as { accountId: number; nickname: string }
  const account = accounts.find(({ id, clientId }) => id === accountId && clientId === client)
  return newProvider(found(account, 'AccountNotFound'), nickname)
})
route(`POST ${S}/providers/register`, ({ body }) => {
  const given = body as Login & { nickname: string }
  if (isTaken(given.nickname)) refuse('ProviderNameDuplicated')
  return newProvider(register(given, 'ProviderCannotBeRegistered'), given.nickname)
})
route(`PATCH ${S}/providers/:id`, call => {
  const provider = ownProvider(call)
  const { nickname, additional, paymentAccountId, paymentAccountType } = call.body as {
    nickname?: string
    additional?: { summary?: string }
    paymentAccountId?: number
    paymentAccountType?: string
  }
  if (paymentAccountId !== undefined) {
    must(paymentAccountType === 'External', 'fees go to an account of the type "External"')
    const account = accounts.find(({ id, clientId }) => id === paymentAccountId && clientId === provider.clientId)
    if (!account) refuse('ProviderPaymentAccountIdChangeForbidden')
    if (account?.serverId !== provider.serverId) refuse('ServersDifferent')
    provider.paymentAccountId = paymentAccountId
  }
  if (nickname !== undefined) {
    if (!nickname || isTaken(nickname, provider)) refuse(nickname ? 'ProviderNameDuplicated' : 'ProviderInvalidData')
    provider.nickname = nickname
  }
  if (additional) provider.summary = additional.summary
  changed()
  return providerRecord(provider)
})

const uploads = new Map<string, Picture>()
route(`POST ${S}/providers/:id/avatar`, async call => {
  const provider = ownProvider(call)
  const file = call.form?.get('file')
  must(file instanceof Blob && file.size > 0, 'a picture comes as the file part `file`')
  must(file.type.startsWith('image/'), `"${file.type}" is no picture`)
  const name = `p${provider.id}-${nextId()}.${file.type.slice(6)}`
  uploads.set(name, new Picture(new Uint8Array(await file.arrayBuffer()), file.type))
  provider.avatar = name
  changed()
  return providerRecord(provider)
})
route('GET /copytrade/files/avatars/:file', ({ params }) => {
  const file = params.file ?? ''
  const provider = providers.find(({ avatar }) => avatar === file)
  return uploads.get(file) ?? portrait(found(provider, 'NotFound').nickname, provider?.id ?? 0)
})

const MOST_FEE = 30
function performanceOf({ interval, fee }: { interval: Offer['performance']['interval']; fee: string }) {
  must(/^(Daily|Weekly|Monthly|PerTrade)$/.test(interval), `no such interval: ${interval}`)
  must(numeric(fee), '`fee` travels as text')
  if (Number(fee) > MOST_FEE) refuse('OfferPerformanceFeeConfigurationLimit')
  return { interval, fee: Number(fee) }
}
route(`POST ${S}/offers`, call => {
  const { providerId, performance, name, visibility } = call.body as {
    providerId: number
    performance: Parameters<typeof performanceOf>[0]
    name: string
    visibility: string
  }
  must(name === 'Offer 1' && visibility === 'Public', 'the app makes one public offer, "Offer 1"')
  const provider = ownProvider(call, providerId)
  if (offersOf(provider.id).length) refuse('OfferNameDuplicated')
  return addOffer(provider.id, performanceOf(performance))
})
route(`PATCH ${S}/offers/:id`, call => {
  const offer = found(
    offers.find(({ id }) => String(id) === call.params.id),
    'OfferNotFound',
  )
  ownProvider(call, offer.providerId)
  const { performance, filters } = call.body as {
    performance: Parameters<typeof performanceOf>[0]
    filters: { minBalance: string | null }
  }
  must(filters.minBalance === null || numeric(filters.minBalance), '`minBalance` travels as text, or null for none')
  const wanted = performanceOf(performance)
  const isSame = wanted.fee === offer.performance.fee && wanted.interval === offer.performance.interval
  const hasFollowers = subscriptions.some(one => one.offerId === offer.id && isRunning(one))
  if (!isSame && hasFollowers) refuse('OfferPerformanceNotChangeable')
  offer.performance = wanted
  offer.filters = { minBalance: filters.minBalance === null ? null : Number(filters.minBalance) }
  return offer
})
