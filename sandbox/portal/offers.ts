// A provider's offers.
import { must, route } from '../router'
import { addOffer, isRunning, type Offer, offers, subscriptions } from './portalWorld'
import { ownProvider } from './providers'
import { found, numeric, paged, refuse, S } from './queries'
import { clientOf } from './tokens'

/**
 * Compared as text, because the number comes from a path in one place and from a provider in
 * another.
 */
const offersOf = (id: unknown) => offers.filter(({ providerId }) => String(providerId) === String(id))
const shown = ({ id, performance, filters }: Offer) => ({ id, performance, filters })

route(`GET ${S}/providers/:id/offers`, call => paged(offersOf(ownProvider(call).id).map(shown), { skip: 0 }))
// Without a token: whoever has never copied reads the offer before registering.
route(`GET ${S}/brief/providers/:id/offers`, call => paged(offersOf(call.params.id).map(shown), { skip: 0 }))
// The client itself isn't needed for the answer; the call is there for the token.
route(`GET ${S}/brief/offers/:id`, call => {
  clientOf(call)
  const offer = offers.find(({ id }) => String(id) === call.params.id)
  return shown(found(offer, 'OfferNotFound'))
})

const MOST_FEE = 30
/**
 * The fee comes as text and is kept as a number of per cent. "30" is accepted, "30.5" is refused.
 */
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
  // A provider has one offer at most, and later changes go through PATCH.
  if (offersOf(provider.id).length) refuse('OfferNameDuplicated')
  // `performanceOf` runs before `addOffer`, so a refused fee leaves no offer behind. A new offer
  // has no minimum balance.
  return shown(addOffer(provider.id, performanceOf(performance)))
})
route(`PATCH ${S}/offers/:id`, call => {
  const offer = found(
    offers.find(({ id }) => String(id) === call.params.id),
    'OfferNotFound',
  )
  // Called for its check that the caller owns the provider; the result isn't used.
  ownProvider(call, offer.providerId)
  const { performance, filters } = call.body as {
    performance: Parameters<typeof performanceOf>[0]
    filters: { minBalance: string | null }
  }
  must(filters.minBalance === null || numeric(filters.minBalance), '`minBalance` travels as text, or null for none')
  // Turned into a number first, so that "20" counts as the same fee as the stored 20.
  const wanted = performanceOf(performance)
  const isSame = wanted.fee === offer.performance.fee && wanted.interval === offer.performance.interval
  // Subscriptions that have ended don't hold an offer to its terms.
  const hasFollowers = subscriptions.some(one => one.offerId === offer.id && isRunning(one))
  // `feesOf` works from the offer's present terms, so new ones would also alter the fees of copies
  // already closed. The same terms pass, which leaves the minimum balance free to change while
  // there are followers.
  if (!isSame && hasFollowers) refuse('OfferPerformanceNotChangeable')
  // Both fields are set after the last check, so a refused request changes neither.
  offer.performance = wanted
  offer.filters = { minBalance: filters.minBalance === null ? null : Number(filters.minBalance) }
  return shown(offer)
})
