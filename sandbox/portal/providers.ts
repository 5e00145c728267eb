// Signal providers: their records, pictures, followers and income.
import { type Call, must, Picture, route } from '../router'
import { portrait } from '../world/pictures'
import { type Login, register } from './accounts'
import {
  accounts,
  byMonth,
  feesOf,
  isRunning,
  loginOf,
  nextId,
  type PortalAccount,
  type Provider,
  providers,
  subscriptions,
} from './portalWorld'
import { found, paged, read, refuse, S } from './queries'
import { changed } from './ratings'
import { subscriptionRecord } from './subscriptions'
import { clientOf } from './tokens'
import { allTrades, outcome, serverIso } from './traders'

/**
 * This shape serves the signed-in side; the rating service builds its own in `ratingOf`.
 * `avatarPath` is the bare file name here, while the ratings put `files/avatars/` before it.
 * Without a picture `public` is an empty object.
 */
const providerRecord = (provider: Provider) => ({
  id: provider.id,
  clientId: provider.clientId,
  nickname: provider.nickname,
  externalAccount: provider.externalAccount,
  paymentAccountId: provider.paymentAccountId,
  additional: { summary: provider.summary },
  public: provider.avatar ? { avatarPath: provider.avatar } : {},
})
/**
 * Gate for the calls on one's own provider. Both ids are compared as text because the path gives a
 * string and the record holds a number. A provider of another client gets the same 404 as one that
 * doesn't exist.
 */
export const ownProvider = (call: Call, id: unknown = call.params.id) => {
  const client = clientOf(call)
  return found(
    providers.find(provider => String(provider.id) === String(id) && provider.clientId === client),
    'ProviderNotFound',
  )
}

route(`GET ${S}/providers`, call => {
  const client = clientOf(call)
  // With no `top` in the argument `paged` cuts nothing off, so the whole list goes out.
  return paged(providers.filter(({ clientId }) => clientId === client).map(providerRecord), { skip: 0 })
})
route(`GET ${S}/brief/providers/:id`, call => {
  // The client isn't compared with the provider's, so the brief record can be had for a provider
  // of somebody else.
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
  // A provider without a `trader` has no trades and answers with an empty list instead of a
  // refusal.
  const trades = trader ? allTrades(trader) : []
  // Trades can carry a `closeTime` that still lies ahead. The filter 'Processed' leaves those out,
  // and as it works before `paged`, `count` covers the closed ones alone.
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
  // Subscriptions are picked by provider only, so ended ones still add their fees to the history.
  const fees = subscriptions.filter(({ providerId }) => providerId === id).flatMap(feesOf)
  return { feesHistory: byMonth(fees) }
})

const LEAST_BALANCE = 500
/**
 * Shared by both ways of becoming a provider. `refuse` throws, so a failed check leaves the list
 * untouched, and the order of the checks decides which refusal a caller sees when several apply.
 */
function newProvider(account: PortalAccount, nickname: unknown) {
  must(typeof nickname === 'string' && nickname, 'a provider has a `nickname`')
  const login = account.externalAccount
  if (providers.some(({ externalAccount }) => externalAccount === login)) refuse('ProviderDuplicated')
  // The counterpart of 'AccountIsProvider' in `newSubscription`: together they keep a login from
  // leading and following at once.
  if (subscriptions.some(one => one.externalAccount === login && isRunning(one))) refuse('AccountIsSubscriber')
  if (isTaken(nickname)) refuse('ProviderNameDuplicated')
  // An unknown login counts as a balance of 0 and is refused. Exactly 500 is enough, 499.99 is
  // not.
  if ((loginOf(login)?.balance ?? 0) < LEAST_BALANCE) refuse('ProviderRegistrationInsufficientBalance')
  // One number yields both ids: 120 gives the provider id 120 and the `accountId` 5120. Calls for
  // histories and reports look up by the second, profiles by the first.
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
  // Has to follow a change to a provider, or the ranking could show the old state for up to a
  // minute.
  changed()
  return providerRecord(provider)
}
/**
 * Names are compared without regard to case, so "Alpha" blocks "ALPHA". `but` leaves one provider
 * out, which lets it change the case of its own name.
 */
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
  // A taken name is refused before `register` gets the login. `newProvider` checks again when the
  // callback brings the account.
  if (isTaken(given.nickname)) refuse('ProviderNameDuplicated')
  return register(given, 'ProviderCannotBeRegistered', account => newProvider(account, given.nickname))
})
route(`PATCH ${S}/providers/:id`, call => {
  const provider = ownProvider(call)
  const { nickname, additional, paymentAccountId, paymentAccountType } = call.body as {
    nickname?: string
    additional?: { summary?: string }
    paymentAccountId?: number
    paymentAccountType?: string
  }
  // Each field is optional, and one that is absent keeps its value. The payment account must
  // belong to the same client and sit on the provider's server.
  if (paymentAccountId !== undefined) {
    must(paymentAccountType === 'External', 'fees go to an account of the type "External"')
    const account = accounts.find(({ id, clientId }) => id === paymentAccountId && clientId === provider.clientId)
    // `refuse` throws, but the compiler doesn't narrow `account` after this call, which is why the
    // next line still needs `?.`.
    if (!account) refuse('ProviderPaymentAccountIdChangeForbidden')
    if (account?.serverId !== provider.serverId) refuse('ServersDifferent')
    provider.paymentAccountId = paymentAccountId
  }
  if (nickname !== undefined) {
    if (!nickname || isTaken(nickname, provider)) refuse(nickname ? 'ProviderNameDuplicated' : 'ProviderInvalidData')
    provider.nickname = nickname
  }
  // The summary is replaced by whatever `additional` holds, so `{}` clears it.
  if (additional) provider.summary = additional.summary
  changed()
  return providerRecord(provider)
})

/**
 * Pictures by file name, held in memory only; they are gone when the process ends.
 */
const uploads = new Map<string, Picture>()
route(`POST ${S}/providers/:id/avatar`, async call => {
  const provider = ownProvider(call)
  const file = call.form?.get('file')
  must(file instanceof Blob && file.size > 0, 'a picture comes as the file part `file`')
  must(file.type.startsWith('image/'), `"${file.type}" is no picture`)
  // Cutting 6 characters removes `image/`, which the check above has made sure of: provider 12
  // with the next id 40 and `image/png` gives `p12-40.png`. The fresh id gives each upload its own
  // name.
  const name = `p${provider.id}-${nextId()}.${file.type.slice(6)}`
  // The picture is stored before the provider names it, so the avatar call finds the bytes as soon
  // as the name is out.
  uploads.set(name, new Picture(new Uint8Array(await file.arrayBuffer()), file.type))
  provider.avatar = name
  changed()
  return providerRecord(provider)
})
route('GET /copytrade/files/avatars/:file', ({ params }) => {
  const file = params.file ?? ''
  const provider = providers.find(({ avatar }) => avatar === file)
  // An uploaded picture comes first. A name that belongs to a provider but has no upload gets a
  // portrait made from nickname and id; a name that fits neither is a 404.
  return uploads.get(file) ?? portrait(found(provider, 'NotFound').nickname, provider?.id ?? 0)
})
