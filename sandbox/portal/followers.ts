// What a follower has copied, earned and paid.
import { must, order, route } from '../router'
import { copiesOf, type Fee, feesOf, loginOf, metricsOf, subscriptions } from './portalWorld'
import { found, paged, read, S } from './queries'
import { named, own } from './subscriptions'
import { serverIso } from './traders'

// All the caller's subscriptions together and over all time; the route for a single one counts
// this month only, apart from its history.
route(`GET ${S}/metrics/subscriptions`, call => metricsOf(own(call)))
route(`GET ${S}/metrics/subscriptions/:id`, call => metricsOf([named(call)], { isOfMonth: true }))

route(`GET ${S}/followers/:id/positions`, call => {
  const asked = read(call, ['$top', '$skip', '$orderby', '$count'], ['openTime desc'])
  // The closing time of an open copy is already known here, because trades are worked out ahead.
  // It must go out as null, or the client would see the future.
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
  // Sorted before it is paged, so that the first page holds the newest. The times are text by now
  // and are compared as text.
  return paged(
    positions.sort((a, b) => (a.openTime < b.openTime ? 1 : -1)),
    asked,
  )
})
route(`GET ${S}/followers/:id/deals`, call => {
  const asked = read(call, ['$top', '$skip', '$orderby', '$count'], ['time desc'])
  // A closed copy gives two deals and an open one only its opening, so there can be up to twice as
  // many deals as positions.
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
/**
 * `platformId` keeps the last six digits of the number: fee 28401120105 gets 120105. Nothing is
 * held back in processing, so both amounts are the same.
 */
const feeRecord = ({ id: fee, subscription, time, amount }: Fee) => ({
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
})
route(`GET ${S}/transactions`, call => {
  const { filter, ...asked } = read(call, ['$filter', '$top', '$skip', '$orderby', '$count'], ['id desc'])
  // The owner's type is required and the owner's number optional. No filter at all fails the check
  // as well, since the pattern doesn't match an empty text.
  const [isKnown, id] = /^(?:ownerId eq (\d+) and )?ownerType eq 'Subscription'$/.exec(filter ?? '') ?? []
  must(isKnown, `transactions can't be filtered by "${filter}"`)
  // Starts from the caller's own subscriptions, so the number of somebody else's gives an empty
  // list.
  const fees = own(call)
    .filter(subscription => !id || String(subscription.id) === id)
    .flatMap(feesOf)
    .map(feeRecord)
  // A fee's number begins with the minute it was charged, so the highest number is the newest fee.
  return paged(
    fees.sort((a, b) => b.id - a.id),
    asked,
  )
})

// Looks through everybody's subscriptions, not only a caller's. An unknown subscription and one
// without fees both end in `TransactionNotFound`.
order('GET /sandbox/portal/fee/:id', 'the last fee of a subscription', ({ params }) => {
  const fees = subscriptions.filter(({ id }) => String(id) === params.id).flatMap(feesOf)
  return feeRecord(found(fees.at(-1), 'TransactionNotFound'))
})
