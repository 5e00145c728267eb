// The dealing desk: takes orders, changes and deletions as a trading server would, and fills what the market reaches.
import {
  type AddOrderFields,
  BUY_SELL_TYPE,
  CMD,
  MT4_RETURN_CODE,
  ORDER_TYPE,
  type UpdateOrderFields,
} from '../../src/gateway/protocol'
import {
  allBooks,
  type Book,
  close,
  commissionOf,
  enter,
  isBuy,
  marginOf,
  nextTicket,
  type Order,
  summaryOf,
  withdrawOrder,
} from '../world/books'
import { type Instrument, instrument, isInGroup, isOpen, priceAt } from '../world/market'

const CODE = MT4_RETURN_CODE
const MARKET_CLOSED = 3132
export type Outcome = { rtnCode: number; orderId?: number }
const done = (orderId?: number): Outcome => ({ rtnCode: CODE.SUCCESS_WITHOUT_ERROR, orderId })

/**
 * Dividing decimals can land a hair off a whole number, as 0.07 / 0.01 may, hence the tolerance.
 * 0.015 at a step of 0.01 gives 1.5 and is refused.
 */
const isStep = (lots: number, step: number) => Math.abs(lots / step - Math.round(lots / step)) < 1e-6

/** A stop loss and a take profit stand on their sides of a price, and far enough from it. */
function areStopsRight(
  { limitStopLevel, point }: Instrument,
  buys: boolean,
  price: number,
  { sl, tp }: { sl: number; tp: number },
) {
  // Half a point is taken off so that rounding can't refuse a stop exactly at the limit. With a
  // level of 20 and a point of 0.01 the distance is 0.195: for a buy at 100, a take profit of
  // 100.20 passes and 100.19 doesn't.
  const distance = limitStopLevel * point - point / 2
  // A sell gains when the price falls, so its stop loss lies above and its take profit below. A
  // stop of 0 is one that isn't set, and it passes.
  const above = buys ? tp : sl
  const below = buys ? sl : tp
  return (!above || above >= price + distance) && (!below || below <= price - distance)
}

function pendingCommand({ ordType, side }: AddOrderFields) {
  const isLimit = ordType === ORDER_TYPE.LIMIT_ORDER
  if (side === BUY_SELL_TYPE.BUY) return isLimit ? CMD.BUY_LIMIT_PENDING : CMD.BUY_STOP_PENDING
  return isLimit ? CMD.SELL_LIMIT_PENDING : CMD.SELL_STOP_PENDING
}
/** The market must still be on the near side of a pending price. */
function isPendingPriceRight({ symbol, limitStopLevel, point }: Instrument, cmd: number, price: number) {
  const market = priceAt(symbol)[isBuy({ cmd }) ? 'ask' : 'bid']
  // Sell limits and buy stops wait above the market, the other two below it. With the market at
  // 100 and a distance of 0.195, a buy limit at 99.80 is accepted and one at 99.90 refused.
  const isAbove = cmd === CMD.SELL_LIMIT_PENDING || cmd === CMD.BUY_STOP_PENDING
  return price > 0 && (isAbove ? price - market : market - price) >= limitStopLevel * point - point / 2
}

export function addOrder(book: Book, order: AddOrderFields): Outcome {
  const traded = instrument(order.symbol)
  if (!traded?.canShow || !isInGroup(order.symbol, book.account.accountGroup)) return { rtnCode: CODE.INVALID_SYMBOL }
  if (!traded.canTrade) return { rtnCode: CODE.SYMBOL_NOT_TRADABLE }
  if (!isOpen(order.symbol)) return { rtnCode: MARKET_CLOSED }
  // An order that carries an id closes a position. It branches off after the checks on symbol and
  // opening hours, which hold for closing too, but before the lot limits, as closing has its own.
  if (order.orderId !== undefined) return closePosition(book, order, traded)
  const { roundLot, sl, tp } = order
  if (roundLot < traded.lotMin || roundLot > traded.lotMax || !isStep(roundLot, traded.lotStep))
    return { rtnCode: CODE.INVALID_LOT }
  const isMarket = order.ordType === ORDER_TYPE.MARKET_ORDER
  const buys = order.side === BUY_SELL_TYPE.BUY
  const cmd = isMarket ? (buys ? CMD.BUY : CMD.SELL) : pendingCommand(order)
  // A market order opens at the desk's current price, and the price in the request is ignored. A
  // pending order keeps the price asked for, which must be checked before the stops that are
  // measured from it.
  const openPrice = isMarket ? priceAt(order.symbol)[buys ? 'ask' : 'bid'] : order.price
  if (!isMarket && !isPendingPriceRight(traded, cmd, openPrice)) return { rtnCode: CODE.INVALID_INPUT_PRICE }
  if (!areStopsRight(traded, buys, openPrice, order)) return { rtnCode: CODE.INVALID_STOP }
  const taken = { symbol: order.symbol, roundLot, openPrice }
  // Only market orders need margin now. A pending one is tested in `fill`, when it turns into a
  // position, and its commission is set there as well.
  if (isMarket && marginOf(taken, book.account) > summaryOf(book).freeMargin) return { rtnCode: CODE.NOT_ENOUGH_MARGIN }
  const orderId = nextTicket()
  const commission = isMarket ? commissionOf(order.symbol, roundLot, book.account) : 0
  enter(book, { ...taken, orderId, cmd, sl, tp, commission, swap: 0, openTime: Date.now() })
  return done(orderId)
}

function closePosition(book: Book, { orderId, side, roundLot }: AddOrderFields, { lotStep }: Instrument): Outcome {
  const position = book.positions.find(p => p.orderId === orderId)
  if (!position) return { rtnCode: CODE.POSITION_NOT_FOUND }
  // A position is closed by an order of the opposite side: a buy takes a sell.
  if (isBuy(position) === (side === BUY_SELL_TYPE.BUY)) return { rtnCode: CODE.INVALID_BUY_SELL_SIDE }
  // Part of a position may be closed, such as 0.3 of 1 lot, but never more than it holds.
  if (roundLot <= 0 || roundLot > position.roundLot || !isStep(roundLot, lotStep))
    return { rtnCode: CODE.INVALID_LOT_TO_CLOSE }
  close(book, position, roundLot)
  return done(orderId)
}

export function updateOrder(book: Book, { orderId, openPrice, sl, tp }: UpdateOrderFields): Outcome {
  const order = [...book.positions, ...book.pending].find(o => o.orderId === orderId)
  const traded = instrument(order?.symbol ?? '')
  if (!order || !traded) return { rtnCode: CODE.THE_TICKET_NO_CANNOT_BE_FOUND_IN_MT4 }
  if (!isOpen(order.symbol)) return { rtnCode: MARKET_CLOSED }
  const buys = isBuy(order)
  // Commands below 2 are open positions, the others pending orders.
  const isPosition = order.cmd < 2
  // A position's stops are measured from the price it would close at, the bid for a buy. Those of
  // a pending order are measured from its new opening price.
  const price = isPosition ? priceAt(order.symbol)[buys ? 'bid' : 'ask'] : openPrice
  if (!isPosition && !isPendingPriceRight(traded, order.cmd, price)) return { rtnCode: CODE.INVALID_INPUT_PRICE }
  if (!areStopsRight(traded, buys, price, { sl, tp })) return { rtnCode: CODE.INVALID_STOP }
  // A position keeps the price it was opened at, whatever the request says; only a pending order
  // can be moved. The id stays the same in both cases.
  enter(book, { ...order, openPrice: isPosition ? order.openPrice : openPrice, sl, tp })
  return done(orderId)
}

export function cancelOrder(book: Book, orderId: number): Outcome {
  // Only pending orders can be withdrawn. An id found among the positions gets its own code, so
  // the client learns that the order was filled in the meantime.
  const order = book.pending.find(o => o.orderId === orderId)
  if (order) withdrawOrder(book, order)
  else if (book.positions.some(o => o.orderId === orderId)) return { rtnCode: CODE.ORDER_ALREADY_ACTIVATED }
  else return { rtnCode: CODE.THE_TICKET_NO_CANNOT_BE_FOUND_IN_MT4 }
  return done(orderId)
}

// --- What the market does ------------------------------------------------------------------------------------------

function isReached({ cmd, symbol, openPrice }: Order) {
  // Buys watch the ask and sells the bid. A limit waits for a better price and a stop for a worse
  // one. The last line takes any other command for a sell stop, so only pending orders belong
  // here.
  const { bid, ask } = priceAt(symbol)
  if (cmd === CMD.BUY_LIMIT_PENDING) return ask <= openPrice
  if (cmd === CMD.BUY_STOP_PENDING) return ask >= openPrice
  return cmd === CMD.SELL_LIMIT_PENDING ? bid >= openPrice : bid <= openPrice
}
function fill(book: Book, order: Order) {
  const cmd = isBuy(order) ? CMD.BUY : CMD.SELL
  // The order opens at the market's price, not at its own: a buy stop at 100 reached when the ask
  // is 100.30 opens at 100.30.
  const openPrice = priceAt(order.symbol)[isBuy(order) ? 'ask' : 'bid']
  // Free margin may have shrunk since the order was placed, so it is tested at the fill. An order
  // that no longer fits is withdrawn, not kept for a later try.
  const isAffordable = marginOf({ ...order, openPrice }, book.account) <= summaryOf(book).freeMargin
  const commission = commissionOf(order.symbol, order.roundLot, book.account)
  if (isAffordable) enter(book, { ...order, cmd, openPrice, commission, openTime: Date.now() })
  else withdrawOrder(book, order)
}
function isStopped(position: Order) {
  const price = priceAt(position.symbol)[isBuy(position) ? 'bid' : 'ask']
  const [above, below] = isBuy(position) ? [position.tp, position.sl] : [position.sl, position.tp]
  // The test for more than 0 skips stops that aren't set. Without it an unset upper stop would
  // close the position at once, since every price is at least 0.
  return (above > 0 && price >= above) || (below > 0 && price <= below)
}

/** Fills and closes what the market has reached. */
export function settleOrders() {
  for (const book of allBooks()) {
    // Loops over a copy, because filling or withdrawing an order changes the book on the way.
    // Positions are copied only after the fills.
    for (const order of [...book.pending]) if (isOpen(order.symbol) && isReached(order)) fill(book, order)
    for (const position of [...book.positions])
      if (isOpen(position.symbol) && isStopped(position)) close(book, position)
  }
}
// Starts as soon as the module is loaded and settles twice a second. `unref` keeps the timer from
// holding the process open when nothing else is running.
setInterval(settleOrders, 500).unref()
