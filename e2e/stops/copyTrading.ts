/*
 * Lists the copy-trading screens, all opened as one client, with parameters mostly read from the
 * sandbox's records when a stop is opened. `offered` supplies a provider with an offer, `followed`
 * the subscription of account 210001, and `paid` a fee that belongs to that subscription. Where a
 * helper's result already has the shape of the parameters it is passed as it is; elsewhere a small
 * function wraps it.
 */
import type {
  CopyTradeOffer,
  CopyTradeSubscription,
  CopyTradeTransaction,
  ProviderRating,
} from '../../src/core/api/copyTrade/types'
import { type Read, type Stop, alice as user } from './stop'

const PROVIDER = 15

/**
 * Only the first offer is used, so the provider needs at least one; an empty list would leave
 * `offer` undefined.
 */
async function offered(read: Read) {
  const provider = await read<ProviderRating>(
    `/copytrade/api/rating/1/profile/${PROVIDER}?widget_key=social_platform_ratings`,
  )
  const { items } = await read<{ items: [CopyTradeOffer] }>(
    `/copytrade/socialtrading/api/brief/providers/${PROVIDER}/offers`,
  )
  return { provider, offer: items[0] }
}
// The portal shows these to its own tokens only, which a stop hasn't got.
const followed = (read: Read) => read<{ subscription: CopyTradeSubscription }>('/sandbox/portal/subscription/210001')
/**
 * The fee is found by the subscription's id, so the two reads must run in this order. The
 * provider's name is taken from the subscription's `refs` and added to the fee, or is undefined
 * without them.
 */
async function paid(read: Read) {
  const { id, refs } = (await followed(read)).subscription
  const fee = await read<CopyTradeTransaction>(`/sandbox/portal/fee/${id}`)
  return { data: { ...fee, providerName: refs?.provider?.name } }
}
const strategy = { followedType: 'Fixed', volume: '0.1', direction: 'Reverse' }
/**
 * Used twice: as a stop of its own, and as what must be open before the listing.
 */
const tab: Stop = { name: 'COPY_TRADING', user }

export const copyTrading: Stop[] = [
  tab,
  { name: 'SIGNAL_PROVIDER_LISTING', user, after: tab },
  { name: 'SIGNAL_PROVIDER_PROFIT_DETAIL', user, params: async read => ({ data: (await offered(read)).provider }) },
  { name: 'COPY_TRADING_SETTING', user, params: offered },
  { name: 'COPY_TRADING_SETTING_CONFIRM', user, params: async read => ({ ...(await offered(read)), strategy }) },
  { name: 'COPY_TRADING_SUCCESS', user, params: async read => ({ data: (await followed(read)).subscription.id }) },
  { name: 'COPY_TRADING_INFO', user, params: async read => ({ data: (await followed(read)).subscription }) },
  { name: 'EDIT_COPY_TRADE_STRATEGY', user, params: followed },
  { name: 'EDIT_COPY_TRADE_OPEN_VOLUME', user, params: followed },
  { name: 'EDIT_COPY_TRADE_RISK', user, params: async read => ({ ...(await followed(read)), targetIndex: 0 }) },
  { name: 'COPY_TRADING_FEE_DETAIL', user, params: paid },
  { name: 'CANCEL_COPY_TRADE', user, params: followed },
]
