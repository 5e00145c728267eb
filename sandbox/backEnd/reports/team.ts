// The reports of the mode "IB". Those about a team take one row from the past of each of its clients.
import { backEnd, type Call, must, Refusal } from '../../router'
import { type ClosedTrade, isBuy, type Movement, summaryOf } from '../../world/books'
import {
  cents,
  midnight,
  netOf,
  type Past,
  type Position,
  SEEDED,
  sumOf,
  type TeamClient,
  ticketOf,
} from '../../world/team'
import { caller } from '../../world/world'
import { asked, columnOf, dayOf, instant, leads, pageOf, settings, teamOf, within } from './common'

const PATH = 'GET /api/rs/trading-platform'
const platforms: Record<string, string | undefined> = { 0: '', 3: 'MT4', 5: 'MT5' }

/** Checks the query that all of them have, and gives the test for its period. */
function periodOf(call: Call, sortedBy = 'ref') {
  const user = caller(call, 'RS')
  const { aeNode, userMode, masterCode, teamMode, platformId, sort, sortId, sortOrder, fromDate, toDate } = call.query
  must(userMode === 'IB' && masterCode, 'a team is reported on in the mode "IB", with a `masterCode`')
  must(teamMode === 'ALL' || teamMode === 'DIRECT', `no team mode "${teamMode}"`)
  must(platforms[platformId ?? ''] !== undefined, `no platform "${platformId}"`)
  must(sort === sortedBy && sortId && sortOrder === 'desc', `this report comes by \`${sortedBy}\`, the newest first`)
  if (aeNode && !leads(user, aeNode)) throw new Refusal('RS-100', 403)
  return within({ from: fromDate, to: toDate })
}

/** The clients that a query's filters leave, the newest first. */
function clientsOf({ query }: Call) {
  const { aeNode } = query
  must(aeNode, 'a team is asked for by its `aeNode`')
  const fits = (wanted: string | undefined, value: unknown) => !wanted || wanted === String(value)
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

/** The page that a call asks for; `totals` names, for each total, the field of the rows that it sums. */
function reply<Row>({ query }: Call, all: Row[], totals: Record<string, keyof Row> = {}) {
  const index = Number(query.ddPageIdx) - 1
  const { rows, total, size } = pageOf(all, index, query.ddPageRecSize)
  const sums = () => Object.entries(totals).map(([name, field]) => [name, sumOf(all, row => Number(row[field]))])
  return {
    dpageIdx: index + settings.firstPageIdx,
    dpageRecSize: size,
    dpageTotal: settings.hasPageTotal ? total : undefined,
    drecTotal: query.noCount ? undefined : all.length,
    resultSet: query.noContent ? undefined : rows,
    extra: query.noExtra ? undefined : (Object.fromEntries(sums()) as Record<string, number>),
  }
}

/** One of each client's `entries`, as a row. */
function oneEach<Entry extends { orderId: number }, Row>(
  call: Call,
  entries: (past: Past) => Entry[],
  show: (entry: Entry, client: TeamClient) => Row,
) {
  return clientsOf(call).flatMap(client => {
    const found = entries(client.past)
    const entry = found[client.place % found.length]
    if (!entry) return []
    const { account, name, aeCode } = client
    const who = { cltCode: account.accountCode, cltName: name, aeDirectCode: aeCode }
    return { ref: ticketOf(client, entry), ...who, ...show(entry, client) }
  })
}

/** Year, month, day, hour, minute and second in UTC. */
const partsOf = (time: number) => instant(time).split(/\D/).slice(0, 6).map(Number)

/** The sums of what happened to an account at the moments that `isMeant` picks. */
function flowsOf(past: { movements: Movement[]; closed: ClosedTrade[] }, isMeant: (time: number) => boolean) {
  const movements = past.movements.filter(({ time }) => isMeant(time))
  const closed = past.closed.filter(({ closeTime }) => isMeant(closeTime))
  const moved = (column: string, part = (amount: number) => amount) =>
    sumOf(movements, movement => (columnOf(movement) === column ? part(movement.amount) : 0))
  return {
    deposit: moved('deposit'),
    withdrawal: moved('withdrawal'),
    adjustment: moved('adjustment'),
    credit: moved('credit'),
    transferIn: moved('transfer', amount => Math.max(amount, 0)),
    transferOut: moved('transfer', amount => Math.min(amount, 0)),
    profit: sumOf(closed, ({ profit }) => profit),
    interest: sumOf(closed, ({ swap }) => swap),
    comm: sumOf(closed, ({ commission }) => commission),
    /** Of the balance. */
    change: cents(sumOf(closed, netOf) + sumOf(movements, ({ kind, amount }) => (kind === 'money' ? amount : 0))),
  }
}

backEnd(`${PATH}/account-summary`, call => {
  const isAsked = periodOf(call)
  const begin = new Date(`${call.query.fromDate}T00:00:00`).getTime()
  const figuresOf = (past: Past) => {
    const { transferIn, transferOut, change: _, ...flows } = flowsOf(past, isAsked)
    const { balance, credit, floating, margin } = past
    const equity = cents(balance + credit + floating)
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
      marginLevel: cents((equity / margin) * 100),
      lastModTime: partsOf(past.movements[0]?.time ?? begin),
    }
  }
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

/** An account's last days, one row each. */
backEnd(`${PATH}/account-summary-details`, call => {
  const isAsked = periodOf(call, 'tradeDate')
  const { book } = asked(call, call.query.clientCode, 'RS')
  const { balance, margin } = summaryOf(book)
  const days = Array.from({ length: SEEDED }, (_, daysAgo) => [midnight(daysAgo), midnight(daysAgo - 1)] as const)
  const rows = days
    .filter(([begin]) => isAsked(begin))
    .map(([begin, end]) => {
      const day = flowsOf(book, time => time >= begin && time < end)
      const later = flowsOf(book, time => time >= end)
      const { deposit, withdrawal, transferIn, transferOut, adjustment } = day
      const [currBalance, credit] = [cents(balance - later.change), cents(book.credit - later.credit)]
      const equity = cents(currBalance + credit)
      return {
        tradeDate: dayOf(begin),
        ccy: book.account.ccy,
        openBalance: cents(currBalance - day.change),
        ...{ deposit, withdrawal, transferIn, transferOut, adjustment, currBalance, credit, equity, margin },
        profit: cents(day.profit + day.interest + day.comm),
        marginFree: cents(equity - margin),
      }
    })
  return reply(call, rows)
})

backEnd(`${PATH}/v2/money-in-out`, call => {
  const isAsked = periodOf(call)
  const rows = oneEach(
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
  const { extra, ...page } = reply(call, rows)
  const totals = ['deposit', 'withdrawal', 'adjustment', 'transfer', 'credit'].map(kind => [
    `${kind}Total`,
    sumOf(rows, ({ type, profit }) => (type === kind.toUpperCase() ? profit : 0)),
  ])
  return { ...page, extra: extra && Object.fromEntries(totals) }
})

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

backEnd(`${PATH}/v2/open-position`, call => {
  periodOf(call)
  const show = (position: Position) => ({ ...tradeOf(position, position.openTime), ...courseOf(position) })
  return reply(
    call,
    oneEach(call, ({ positions }) => positions, show),
  )
})

backEnd(`${PATH}/v2/open-position-sum`, call => {
  periodOf(call)
  const sideOf = (positions: Position[]) => {
    const lots = sumOf(positions, ({ roundLot }) => roundLot)
    const worth = positions.reduce((sum, { roundLot, openPrice }) => sum + roundLot * openPrice, 0)
    const profit = sumOf(positions, position => position.profit)
    return { lots, profit, average: lots && Number((worth / lots).toPrecision(6)), current: positions[0]?.closePrice }
  }
  const rows = oneEach(
    call,
    ({ positions }) => positions,
    ({ symbol }, { past, account }) => {
      const held = past.positions.filter(position => position.symbol === symbol)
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
  const summed = ['buyLotTotal', 'sellLotTotal', 'buyPriceAvg', 'sellPriceAvg', 'buyProfit', 'sellProfit'] as const
  return reply(call, rows, Object.fromEntries(summed.map(field => [`${field}Sum`, field])))
})

function closedWithin(call: Call) {
  const isAsked = periodOf(call)
  return ({ closed }: Past) => closed.filter(({ closeTime }) => isAsked(closeTime))
}

/** Its path serves the mode "CLIENT" too. */
export function teamLiquidation(call: Call) {
  const rows = oneEach(call, closedWithin(call), trade => {
    const opening = { price: trade.openPrice, time: instant(trade.openTime) }
    const closing = { price: trade.closePrice, time: instant(trade.closeTime) }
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

/** A trade's opening deal where the period holds it, or else the one that closed it. */
backEnd(`${PATH}/v2/transaction`, call => {
  const isAsked = periodOf(call)
  const rows = oneEach(call, closedWithin(call), (trade, { place }) => {
    const isNew = place % 2 === 0 && isAsked(trade.openTime)
    const time = isNew ? trade.openTime : trade.closeTime
    const deal = isNew
      ? { entry: 1, exePrice: trade.openPrice, profit: 0, swaps: 0 }
      : { entry: 0, exePrice: trade.closePrice, cmd: isBuy(trade) ? 'S' : 'B' }
    return { ...tradeOf(trade, time), exeTimeV2: instant(time), ...deal }
  })
  return reply(call, rows, { lot: 'volume', commission: 'commission' })
})
