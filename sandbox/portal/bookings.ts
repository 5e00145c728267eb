// What the portal has done on a trading account goes into that account's book when the book is made up.
import { type ClosedTrade, takeCopiesFrom } from '../world/books'
import { copiesOf, feesOf, providers, subscriptions } from './portalWorld'
import { allTrades, outcome, type Trade } from './traders'

/**
 * Turns a trade into the form of the book: `cmd` is 0 for a buy and 1 for a sell. What `outcome`
 * works out is spread last.
 */
function booked(trade: Trade, orderId: number): ClosedTrade {
  const { symbol, isBuy, volume: roundLot, openTime, closeTime } = trade
  const order = { orderId, symbol, cmd: isBuy ? 0 : 1, roundLot, openTime, sl: 0, tp: 0, commission: 0, swap: 0 }
  return { ...order, closeTime, ...outcome(trade) }
}

takeCopiesFrom(({ accountCode }) => {
  const isOnAccount = ({ externalAccount }: { externalAccount: number }) => externalAccount === Number(accountCode)
  // For an account that is no provider's, `id` stays undefined and matches no subscription, so
  // `followers` is empty.
  const { id, trader } = providers.find(isOnAccount) ?? {}
  const following = subscriptions.filter(isOnAccount)
  const followers = subscriptions.filter(({ providerId }) => providerId === id)
  // A provider's own trades go under their ticket, copies under the position number that the
  // portal shows for them.
  const trades = [
    ...(trader ? allTrades(trader) : []).map(trade => booked(trade, trade.ticket)),
    ...following.flatMap(copiesOf).map(copy => booked(copy, copy.position)),
  ]
  const comment = 'Transfer of a performance fee'
  // One fee appears in two books: 12.50 is -12.50 for the follower and 12.50 for the provider.
  // Trades whose closing time is still ahead are left out of `closed`.
  return {
    closed: trades.filter(({ closeTime }) => closeTime <= Date.now()),
    fees: [
      ...following.flatMap(feesOf).map(({ time, amount }) => ({ time, amount: -amount, comment })),
      ...followers.flatMap(feesOf).map(({ time, amount }) => ({ time, amount, comment })),
    ],
    isProvider: !!trader,
  }
})
