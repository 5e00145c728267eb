// Subscriptions: making, changing and ending them.
import { type Call, must, order, route } from '../router'
import { type Login, register } from './accounts'
import {
  accounts,
  change,
  isRunning,
  loginOf,
  metricsOf,
  offers,
  type PortalAccount,
  providers,
  type Rule,
  type Strategy,
  type Subscription,
  subscribe,
  subscriptions,
} from './portalWorld'
import { found, numeric, paged, read, refuse, S } from './queries'
import { changed } from './ratings'
import { clientOf } from './tokens'
import { serverIso } from './traders'

/**
 * Turns the stored subscription into what the portal shows. The settings aren't on the
 * subscription itself but in its `phases`, of which the last one is in force.
 */
export function subscriptionRecord(subscription: Subscription) {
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
/**
 * The base for finding subscriptions by call: `named` searches in this list, and `running` builds
 * on `named`, so another client's subscription can't be reached through them.
 */
export const own = (call: Call) => {
  const client = clientOf(call)
  return subscriptions.filter(({ clientId }) => clientId === client)
}
export const named = (call: Call) =>
  found(
    own(call).find(({ id }) => String(id) === call.params.id),
    'SubscriptionNotFound',
  )
/**
 * For calls that change something. An ended subscription can still be read through `named`, but
 * here it is refused with the default status 400, not 404.
 */
const running = (call: Call) => {
  const subscription = named(call)
  return subscription.ended ? refuse('SubscriptionArchived') : subscription
}

route(`GET ${S}/subscriptions`, call => {
  // `$top` and `$skip` aren't among the known names, so asking for a page is refused and the list
  // goes out whole.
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
  // Called for its checks alone; the result isn't needed for a single record.
  read(call, ['$count', 'scope'])
  return subscriptionRecord(named(call))
})
route(`GET ${S}/subscriptions/:id/risks`, call => ({ rules: named(call).rules }))

const MOST = 5
/**
 * Shared by the call for an existing account and the one that registers a login first. Unknown
 * providers and offers are refused with 404 before the rules about who may follow whom, which
 * refuse with 400.
 */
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
  // Counted by login, and only running ones, so an ended subscription neither uses up a place nor
  // stops the account from following the same provider again.
  const present = subscriptions.filter(one => one.externalAccount === login && isRunning(one))
  // Both ids come from the caller and could each exist without belonging together.
  if (offer.providerId !== provider.id) refuse('OfferHasDifferentProvider')
  if (provider.clientId === account.clientId) refuse('ClientSameOne')
  if (providers.some(({ externalAccount }) => externalAccount === login)) refuse('AccountIsProvider')
  if (present.some(({ providerId }) => providerId === provider.id)) refuse('SubscriptionDuplicated')
  // The fifth subscription still passes, as 4 are present then; the sixth is refused.
  if (present.length >= MOST) refuse('SubscriptionMaxLimitExceeded')
  // Works in one direction: a provider on server 7 accepts accounts of server 7 alone, while an
  // account on server 7 may follow a provider elsewhere.
  if (provider.serverId === 7 && account.serverId !== 7) refuse('SubscriptionHasDifferentServer')
  // Both sides fall back to 0, so an offer without a least balance accepts an account whose login
  // isn't found.
  if ((loginOf(login)?.balance ?? 0) < (offer.filters.minBalance ?? 0)) refuse('SubscriptionOfferMinBalanceError')
  // May come before `subscribe`, since no other call can run between the two and rebuild the
  // ranking too early.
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
  // The body holds the login and the choice of provider together. `register` supplies the account
  // that the checks in `newSubscription` need.
  return register(given, 'SubscriptionCannotBeRegistered', account => newSubscription(account, given))
})

/**
 * Turns the strategy as sent, with its ratio as text, into the stored one with a number.
 */
function strategyOf({ type, direction, riskRatio }: Omit<Strategy, 'riskRatio'> & { riskRatio: string }): Strategy {
  must(/^(Multiply|Fixed)$/.test(type) && /^(Direct|Reverse)$/.test(direction), 'an unknown way of copying')
  must(typeof riskRatio === 'string', '`riskRatio` travels as text')
  const ratio = Number(riskRatio)
  const isMultiple = type === 'Multiply'
  // The limit depends on the type: "10.5" is refused for 'Multiply', which ends at 10, but passes
  // for 'Fixed', which ends at 50. `numeric` is needed besides `Number`, which would also take
  // "1e1" as 10. Zero is refused for both.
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
  // Negating both sides makes them true or false, so the comparison demands exactly one: neither
  // and both are refused.
  must(!strategy !== !correction, 'either the `strategy` or the `correction` changes')
  if (strategy) change(subscription, { strategy: strategyOf(strategy) })
  if (correction) {
    const { action, riskFactor } = correction
    must(/^(Skip|ScaleDown)$/.test(action), `no such correction: ${action}`)
    must(riskFactor === '' || numeric(riskFactor), '`riskFactor` travels as text, empty for none')
    // An empty text is stored as null, "0.5" as 0.5. "0" stays the number 0, because a text that
    // isn't empty counts as true.
    change(subscription, { correction: { action, riskFactor: riskFactor ? Number(riskFactor) : null } })
  }
  return subscriptionRecord(subscription)
})
route(`POST ${S}/subscriptions/:id/activate`, call => {
  const subscription = running(call)
  const { activationStatus } = call.body as { activationStatus: boolean }
  must(typeof activationStatus === 'boolean', '`activationStatus` is true or false')
  // Only a second start is refused; stopping a subscription that is already stopped goes through.
  if (activationStatus && subscription.phases.at(-1)?.isCopying) refuse('SubscriptionActivated')
  change(subscription, { isCopying: activationStatus })
  return subscriptionRecord(subscription)
})
route(`DELETE ${S}/subscriptions/:id`, call => {
  const subscription = running(call)
  // A missing body becomes an empty object, so it ends in the message below instead of a failing
  // destructuring.
  const { keepPositions } = (call.body ?? {}) as { keepPositions?: boolean }
  must(typeof keepPositions === 'boolean', 'leaving a provider says in its body what becomes of the positions')
  // The subscription stays in the list and is only marked: from now on its state is 'Archived',
  // `running` refuses changes to it and `followersOf` no longer counts it.
  subscription.ended = { at: Date.now(), keepPositions }
  changed()
  return subscriptionRecord(subscription)
})

/**
 * The allowed words for each field of a rule. The key type makes the compiler ask for an entry
 * when `Rule` gains a field; `threshold` is left out because it is a number with its own check.
 */
const ruleValues: Record<keyof Omit<Rule, 'threshold'>, RegExp> = {
  parameter: /^(TotalLoss|TotalProfit|FloatingLoss)$/,
  subscriptionAction: /^(Keep|Suspend|Unsubscribe)$/,
  tradingAction: /^(CloseAll|CloseUnprofitable|CloseAllUnprofitable|KeepAll)$/,
}
route(`PATCH ${S}/subscriptions/:id/risks`, call => {
  const subscription = running(call)
  const { rules } = call.body as { rules: Rule[] }
  must(Array.isArray(rules), '`rules` is the whole list')
  // The whole list is checked before anything is stored, so one bad rule leaves the old rules in
  // force.
  for (const rule of rules) {
    for (const [field, values] of Object.entries(ruleValues))
      must(values.test(rule[field as keyof typeof ruleValues]), `no such ${field}: ${rule[field as 'parameter']}`)
    must(typeof rule.threshold === 'number' && rule.threshold > 0, 'a threshold is a number above 0')
  }
  // A set drops repeats: three rules with two different parameters give 2 < 3 and are refused.
  // Each parameter may thus have one rule.
  if (new Set(rules.map(({ parameter }) => parameter)).size < rules.length)
    refuse('SubscriptionRiskParameterDuplicated')
  // The total of this subscription alone. A loss is a negative profit, hence the sign below: at
  // -120 a 'TotalLoss' of 100 is reached, since 120 >= 100, and one of 150 is not.
  const profit = metricsOf([subscription]).totalProfit
  const isReached = ({ parameter, threshold }: Rule) =>
    (parameter === 'TotalProfit' && profit >= threshold) || (parameter === 'TotalLoss' && -profit >= threshold)
  // A rule counts as old if its JSON text matches a stored one, so a changed threshold makes it
  // new. Old rules are let through even when reached; otherwise they would block changes to the
  // others.
  const isNew = (rule: Rule) => !subscription.rules.some(old => JSON.stringify(old) === JSON.stringify(rule))
  if (rules.some(rule => isNew(rule) && isReached(rule))) refuse('SubscriptionRiskLevelAlreadyReached')
  // Replaces the list instead of merging, so a rule left out is dropped and an empty list removes
  // them all.
  subscription.rules = rules
  return { rules }
})

order('GET /sandbox/portal/subscription/:login', "an account's first running subscription", ({ params }) => {
  // The login is compared as text because it comes from the path. "First" means first in the order
  // of `subscriptions`; with none running the answer is a 404.
  const running = subscriptions.filter(one => String(one.externalAccount) === params.login && isRunning(one))
  return { subscription: subscriptionRecord(found(running[0], 'SubscriptionNotFound')) }
})
