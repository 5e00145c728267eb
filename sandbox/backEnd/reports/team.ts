// The reports of the mode "IB". Each lists what the team's clients have done in a period.
import { backEnd, type Call, must, Refusal } from '../../router'
import { cents, isBuy, marginOf, profitOf, ticketAt, unitsOf } from '../../world/books'
import { netOf, type Past, type Position, sumOf, type TeamClient, ticketOf } from '../../world/team'
import { caller } from '../../world/world'
import { asked, columnOf, dayOf, flowsOf, instant, leads, pageOf, settings, teamOf, within } from './common'

const PATH = 'GET /api/rs/trading-platform'
/**
 * The empty text for 0 means no filter by platform in `clientsOf`. An id that isn't listed gives
 * undefined, which `periodOf` refuses.
 */
const platforms: Record<string, string | undefined> = { 0: '', 3: 'MT4', 5: 'MT5' }

/** Checks the query that all of them have, and gives the test for its period. */
function periodOf(call: Call, sortedBy = 'ref') {
  const user = caller(call, 'RS')
  const { aeNode, userMode, masterCode, teamMode, platformId, sort, sortId, sortOrder, fromDate, toDate } = call.query
  must(userMode === 'IB' && masterCode, 'a team is reported on in the mode "IB", with a `masterCode`')
  must(teamMode === 'ALL' || teamMode === 'DIRECT', `no team mode "${teamMode}"`)
  // Compared with undefined and not merely tested, because the empty text of platform 0 is falsy
  // but allowed.
  must(platforms[platformId ?? ''] !== undefined, `no platform "${platformId}"`)
  must(sort === sortedBy && sortId && sortOrder === 'desc', `this report comes by \`${sortedBy}\`, the newest first`)
  // The right to a node is checked only when one is named. The reports on a whole team need a node
  // in `clientsOf`, while the details of one account rely on `asked` for the caller's right.
  if (aeNode && !leads(user, aeNode)) throw new Refusal('RS-100', 403)
  return within({ from: fromDate, to: toDate })
}

/** The clients that a query's filters leave, the newest first. */
function clientsOf({ query }: Call) {
  const { aeNode } = query
  must(aeNode, 'a team is asked for by its `aeNode`')
  // A filter that is missing or empty lets each client through. Values are compared as text, so a
  // leverage of 100 fits "100".
  const fits = (wanted: string | undefined, value: unknown) => !wanted || wanted === String(value)
  // In the mode "DIRECT" the node itself is the wanted code, so clients of brokers below it drop
  // out and `aeDirectCode` is ignored. The name matches by any part of it, in either case.
  // `teamOf` gives the oldest first, hence the reversal at the end.
  return teamOf(aeNode)
    .filter(
      ({ account, aeCode, name }) =>
        fits(query.accountGroup, account.accountGroup) &&
        fits(query.ccy, account.ccy) &&
        fits(query.leverage, account.leverage) &&
        fits(platforms[query.platformId ?? ''], account.platformTypeCode) &&
        fits(query.teamMode === 'DIRECT' ? aeNode : query.aeDirectCode, aeCode) &&
        fits(query.clientCode, account.accountCode) &&
        name.toLowerCase().includes(query.clientName?.toLowerCase() ?? ''),
    )
    .reverse()
}

/**
 * The field by which `dollarsOf` finds the account that a row belongs to.
 */
type Owned = { cltCode: string }

/** Sums rows of accounts in dollars and in cents: in dollars. */
function dollarsOf<Row extends Owned>(call: Call, rows: Row[], amount: (row: Row) => number) {
  // Maps each account's code to its units per dollar, once for all rows. Where that is 100, an
  // amount of 5000 adds 50 to the sum. A row whose code isn't found counts as dollars.
  const units = new Map(clientsOf(call).map(({ account }) => [account.accountCode, unitsOf(account)]))
  return sumOf(rows, row => amount(row) / (units.get(row.cltCode) ?? 1))
}

/** The page that a call asks for; `totals` names, for each total, the field of the rows that it sums. */
function reply<Row>(call: Call, all: Row[], totals: Record<string, keyof Row> = {}) {
  const { query } = call
  const index = Number(query.ddPageIdx) - 1
  const { rows, total, size } = pageOf(all, index, query.ddPageRecSize)
  // A function, so that a call with `noExtra` doesn't pay for the sums. They run over all rows,
  // not just those of the page.
  const sums = () =>
    Object.entries(totals).map(([name, field]) => {
      const amount = (row: Row) => Number(row[field])
      // Lots and prices are the same in any currency unit, so fields such as `buyLotTotal` or
      // `buyPriceAvg` are summed as they are; the rest is converted to dollars.
      const isMoney = !/volume|lot|price/i.test(String(field))
      return [name, isMoney ? dollarsOf(call, all as (Row & Owned)[], amount) : sumOf(all, amount)]
    })
  // Fields set to undefined vanish when the reply becomes JSON. `drecTotal` counts the rows of all
  // pages. With `firstPageIdx` at 1, the query's page 1 comes back as 1; with 0 it would come back
  // as 0.
  return {
    dpageIdx: index + settings.firstPageIdx,
    dpageRecSize: settings.hasCounts ? size : undefined,
    dpageTotal: settings.hasCounts ? total : undefined,
    drecTotal: settings.hasCounts && !query.noCount ? all.length : undefined,
    resultSet: query.noContent ? undefined : rows,
    extra: query.noExtra ? undefined : (Object.fromEntries(sums()) as Record<string, number>),
  }
}

/** A row for each of the clients' `entries`, the newest first. */
function rowsOf<Entry extends { orderId: number }, Row>(
  call: Call,
  entries: (past: Past) => Entry[],
  show: (entry: Entry, client: TeamClient) => Row,
) {
  // Each entry is joined with its client's code, name and broker. The common fields come first, so
  // a field of the same name from `show` would win.
  const rows = clientsOf(call).flatMap(client => {
    const { account, name, aeCode, past } = client
    const who = { cltCode: account.accountCode, cltName: name, aeDirectCode: aeCode }
    return entries(past).map(entry => ({ ref: ticketOf(client, entry), ...who, ...show(entry, client) }))
  })
  // Entries arrive client by client, so the order by `ref` across the whole team has to be made
  // here.
  return rows.sort((a, b) => b.ref - a.ref)
}

/** Year, month, day, hour, minute and second in UTC. */
const partsOf = (time: number) => instant(time).split(/\D/).slice(0, 6).map(Number)

backEnd(`${PATH}/account-summary`, call => {
  const isAsked = periodOf(call)
  const begin = new Date(`${call.query.fromDate}T00:00:00`).getTime()
  const figuresOf = (past: Past) => {
    // Takes `change` and the two halves of the transfers out of the flows, so they don't end up in
    // the row.
    const { transferIn, transferOut, change: _, ...flows } = flowsOf(past, isAsked)
    const { balance, credit, floating, margin } = past
    const equity = cents(balance + credit + floating)
    // The flows hold the credit moved within the period; the standing `credit` comes later and
    // replaces it. The opening balance takes away all changes since the first day, even those
    // after the period: a balance of 1000 with +200 since then opened at 800. With equity 1500 and
    // margin 500 the level is 300; a margin of 0 gives 0 instead of a division by zero.
    return {
      ...flows,
      transferTotal: cents(transferIn + transferOut),
      openBalance: cents(balance - flowsOf(past, time => time >= begin).change),
      currBalance: balance,
      fltPl: floating,
      credit,
      equity,
      margin,
      marginFree: cents(equity - margin),
      marginLevel: margin && cents((equity / margin) * 100),
      lastModTime: partsOf(past.movements[0]?.time ?? past.valuedAt),
    }
  }
  // Keyed by the object itself, so clients with the same `past` share one calculation. The map
  // lives for a single call, since the figures depend on its period.
  const known = new Map<Past, ReturnType<typeof figuresOf>>() // thousands of clients share few pasts
  const rows = clientsOf(call).map(({ account, name, aeCode, joined, status, past }) => {
    const figures = known.get(past) ?? figuresOf(past)
    known.set(past, figures)
    const { accountCode: cltCode, leverage, accountGroup, platformTypeCode: platformName, ccy } = account
    const joinDt = partsOf(joined).slice(0, 3)
    return { cltCode, cltName: name, aeCode, leverage, accountGroup, platformName, ccy, joinDt, status, ...figures }
  })
  return reply(call, rows, {
    depositTotal: 'deposit',
    withdrawalTotal: 'withdrawal',
    transferTotal: 'transferTotal',
    adjustmentTotal: 'adjustment',
    fltPlTotal: 'fltPl',
    profitTotal: 'profit',
    interestTotal: 'interest',
    commTotal: 'comm',
  })
})

/** The days on which an account's balance or credit changed, each as it stood at its end. */
backEnd(`${PATH}/account-summary-details`, call => {
  const isAsked = periodOf(call, 'tradeDate')
  // `asked` checks that the caller may see this client, so no `aeNode` is needed.
  const { account, past } = asked(call, call.query.clientCode, 'RS')
  const times = [...past.movements.map(({ time }) => time), ...past.closed.map(({ closeTime }) => closeTime)]
  // The set keeps each day once, however much happened on it. Days as "YYYY-MM-DD" sort by time
  // when sorted as text.
  const rows = [...new Set(times.filter(isAsked).map(dayOf))]
    .sort()
    .reverse()
    .map(tradeDate => {
      // Capped at the moment of valuation, so that the row of the current day isn't valued at a
      // time still to come.
      const end = Math.min(new Date(`${tradeDate}T23:59:59.999`).getTime(), past.valuedAt)
      const day = flowsOf(past, within({ from: tradeDate, to: tradeDate }))
      // Past figures are found by going back from the present ones. With a balance of 1000 and
      // +150 since the end of the day, the day closed at 850; if +50 of that came on the day
      // itself, it opened at 800.
      const later = flowsOf(past, time => time > end)
      const { deposit, withdrawal, transferIn, transferOut, adjustment } = day
      const [currBalance, credit] = [cents(past.balance - later.change), cents(past.credit - later.credit)]
      const held = past.positions.filter(({ openTime }) => openTime <= end)
      const margin = sumOf(held, position => marginOf(position, account))
      // Each position is valued anew as of the end of the day, and that profit replaces the stored
      // one before `netOf` is applied.
      const floating = sumOf(held, position => netOf({ ...position, profit: profitOf(position, account, end) }))
      const equity = cents(currBalance + credit + floating)
      return {
        tradeDate,
        ccy: account.ccy,
        openBalance: cents(currBalance - day.change),
        ...{ deposit, withdrawal, transferIn, transferOut, adjustment, currBalance, credit, equity, margin },
        profit: floating,
        marginFree: cents(equity - margin),
      }
    })
  // Without totals `reply` never calls `dollarsOf`, and so never needs the node that `clientsOf`
  // insists on.
  return reply(call, rows)
})

backEnd(`${PATH}/v2/money-in-out`, call => {
  const isAsked = periodOf(call)
  const rows = rowsOf(
    call,
    ({ movements }) => movements.filter(({ time }) => isAsked(time)),
    movement => ({
      type: columnOf(movement).toUpperCase(),
      profit: movement.amount,
      tradeDate: dayOf(movement.time),
      exeTime: partsOf(movement.time),
      platformRemarks: movement.comment,
    }),
  )
  const page = reply(call, rows)
  // The five totals all draw on the field `profit` and differ by `type`, which the field names
  // given to `reply` can't express. They are worked out here instead, in dollars.
  const totals = () =>
    ['deposit', 'withdrawal', 'adjustment', 'transfer', 'credit'].map(kind => [
      `${kind}Total`,
      dollarsOf(call, rows, ({ type, profit }) => (type === kind.toUpperCase() ? profit : 0)),
    ])
  // `page.extra` is an empty record unless the call has `noExtra`; then it is undefined and the
  // totals aren't calculated.
  return { ...page, extra: page.extra && Object.fromEntries(totals()) }
})

/**
 * The caller picks the moment that dates the row: the opening for open positions, the closing for
 * closed trades. The remark depends on the order's number, so it is the same each time: 14 has
 * one, 15 has none.
 */
const tradeOf = (trade: Position, time: number) => ({
  symbol: trade.symbol,
  cmd: isBuy(trade) ? 'B' : 'S',
  tradeDate: dayOf(time),
  volume: trade.roundLot,
  profit: trade.profit,
  commission: trade.commission,
  swaps: trade.swap,
  platformRemarks: trade.orderId % 7 ? '' : 'Placed by an expert adviser',
})
const courseOf = ({ openTime, openPrice, closePrice }: Position) => ({
  openTimeV2: instant(openTime),
  openPrice,
  closePrice,
})

/** All that is open now, whenever it was opened: a report's period is for what has ended. */
function open(call: Call) {
  // Called for its checks alone; the test it returns is dropped.
  periodOf(call)
  return ({ positions }: Past) => positions
}

backEnd(`${PATH}/v2/open-position`, call => {
  const show = (position: Position) => ({ ...tradeOf(position, position.openTime), ...courseOf(position) })
  return reply(call, rowsOf(call, open(call), show))
})

/** The same positions, a row for each client and symbol. */
backEnd(`${PATH}/v2/open-position-sum`, call => {
  // The query is checked once here, and the function is then used both to list symbols and to
  // gather their positions.
  const positionsOf = open(call)
  const sideOf = (positions: Position[]) => {
    const lots = sumOf(positions, ({ roundLot }) => roundLot)
    // The average price is weighted by lots: 1 lot at 1.10 and 3 lots at 1.20 make 4.70, and over
    // 4 lots that is 1.175. A side without positions has 0 lots and an average of 0, which avoids
    // dividing by zero, and no current price.
    const worth = positions.reduce((sum, { roundLot, openPrice }) => sum + roundLot * openPrice, 0)
    const profit = sumOf(positions, position => position.profit)
    return { lots, profit, average: lots && Number((worth / lots).toPrecision(6)), current: positions[0]?.closePrice }
  }
  // The map keeps one position for each symbol, the last in the list, and the row's `ref` comes
  // from that one. `show` then collects all positions of the symbol.
  const rows = rowsOf(
    call,
    past => [...new Map(positionsOf(past).map(position => [position.symbol, position])).values()],
    ({ symbol }, { past, account }) => {
      const held = positionsOf(past).filter(position => position.symbol === symbol)
      const [buy, sell] = [sideOf(held.filter(isBuy)), sideOf(held.filter(position => !isBuy(position)))]
      return {
        symbol,
        ccy: account.ccy,
        buyLotTotal: buy.lots,
        buyPriceAvg: buy.average,
        buyPriceCurrent: buy.current,
        buyProfit: buy.profit,
        sellLotTotal: sell.lots,
        sellPriceAvg: sell.average,
        sellPriceCurrent: sell.current,
        sellProfit: sell.profit,
      }
    },
  )
  // Gives totals such as `buyProfitSum` for `buyProfit`. `reply` converts the two profits to
  // dollars and adds up lots and prices as they are.
  const summed = ['buyLotTotal', 'sellLotTotal', 'buyPriceAvg', 'sellPriceAvg', 'buyProfit', 'sellProfit'] as const
  return reply(call, rows, Object.fromEntries(summed.map(field => [`${field}Sum`, field])))
})

/**
 * Calling this runs the checks of `periodOf` at once, before `rowsOf` gathers any clients.
 */
function closedWithin(call: Call) {
  const isAsked = periodOf(call)
  return ({ closed }: Past) => closed.filter(({ closeTime }) => isAsked(closeTime))
}

/** Its path serves the mode "CLIENT" too. */
export function teamLiquidation(call: Call) {
  const rows = rowsOf(call, closedWithin(call), trade => {
    const opening = { price: trade.openPrice, time: instant(trade.openTime) }
    const closing = { price: trade.closePrice, time: instant(trade.closeTime) }
    // A sell is opened by selling and closed by buying, so its ends swap. Opened at 1.20 and
    // closed at 1.10, it has a `sellPrice` of 1.20 and a `buyPrice` of 1.10.
    const [buy, sell] = isBuy(trade) ? [opening, closing] : [closing, opening]
    return {
      ...tradeOf(trade, trade.closeTime),
      ...courseOf(trade),
      closeTimeV2: closing.time,
      buyPrice: buy.price,
      buyTimeV2: buy.time,
      sellPrice: sell.price,
      sellTimeV2: sell.time,
    }
  })
  return reply(call, rows, { lot: 'volume', profit: 'profit', commission: 'commission', swaps: 'swaps' })
}

/** What opened each trade, and what closed it. Its costs stand with the closing deal. */
const dealsOf = ({ closed, positions }: Past) => [
  ...[...closed, ...positions].map(trade => ({ ...trade, time: trade.openTime, isNew: true })),
  ...closed.map(trade => {
    // The closing deal gets a number of its own, moved on by as much as the tickets advanced
    // meanwhile. An order 1050, with tickets at 1000 on opening and 1400 on closing, closes as
    // 1450.
    const orderId = trade.orderId + ticketAt(trade.closeTime) - ticketAt(trade.openTime)
    return { ...trade, orderId, time: trade.closeTime, isNew: false }
  }),
]

backEnd(`${PATH}/v2/transaction`, call => {
  const isAsked = periodOf(call)
  // Filters deals and not trades, so a trade opened before the period and closed within it gives
  // just its closing row.
  const deals = (past: Past) => dealsOf(past).filter(({ time }) => isAsked(time))
  // These fields must follow `tradeOf` to replace what it sets. An opening deal shows no profit or
  // costs, so they aren't counted twice, and a closing deal has the opposite side, since a buy is
  // closed by a sale.
  const rows = rowsOf(call, deals, deal => ({
    ...tradeOf(deal, deal.time),
    exeTimeV2: instant(deal.time),
    ...(deal.isNew
      ? { entry: 1, exePrice: deal.openPrice, profit: 0, swaps: 0, commission: 0 }
      : { entry: 0, exePrice: deal.closePrice, cmd: isBuy(deal) ? 'S' : 'B' }),
  }))
  // Each deal adds its volume: a trade of 1 lot opened and closed within the period adds 2 to
  // `lot`, but its commission once.
  return reply(call, rows, { lot: 'volume', commission: 'commission' })
})
