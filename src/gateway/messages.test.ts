/*
 * Feeds gateway messages to `responseMessageHandler` one by one and compares what the stores, the
 * quotes and the list of sent requests hold afterwards. The stores are the real ones, and the
 * symbols and the count of running downloads live in modules, so they outlast a test. `beforeEach`
 * puts back the two order books and `sent`, nothing else. Tests that depend on the end of a
 * download therefore call `forgetDownloads` first, and the order of the tests that read symbols
 * matters.
 */
import { doubtDownload, forgetDownloads, responseMessageHandler, type Session } from './messages'
import type { GatewayMessage, TradeOrder } from './protocol'
import { getAllSupportedSymbols, readQuote } from './quotes'
import { accountSummaryStore, moneyInOutStore, openPositionStore, pendingOrderStore, resetAllStores } from './stores'

let sent: unknown[] = []
const session: Session = {
  account: '7',
  // `push` returns the new length, so this gives true. With false, `download` would return before
  // it counts a download, and no trade update would be kept for replay.
  send: (destination, payload) => !!sent.push([destination, payload]),
  refuse: () => {},
  proceed: () => {},
  accept: () => {},
  log: () => {},
}
const take = (...messages: GatewayMessage[]) => {
  for (const message of messages) responseMessageHandler(message, session)
}
const order = (orderId: number, cmd: number, openPrice = 1) => ({ orderId, cmd, openPrice }) as TradeOrder
/**
 * Ticket, command and open price: "5:0@1" is ticket 5 with command 0 at price 1. `books` gives the
 * positions first, then the pending orders.
 */
const shown = ({ orderId, cmd, openPrice }: TradeOrder) => `${orderId}:${cmd}@${openPrice}`
const books = () => [openPositionStore, pendingOrderStore].map(store => store.getState().data.map(shown).join(' '))

beforeEach(() => {
  sent = []
  openPositionStore.setState({ data: [order(1, 0), order(2, 1)] })
  pendingOrderStore.setState({ data: [order(3, 2), order(4, 5)] })
})

// Commands 0 and 1 belong to the positions, 2 to 5 to the pending orders, and 6 to neither. A
// change of ticket 3 to command 0 must both add it to the positions and take it from the pending
// orders. A removal goes by the ticket alone, in both books, which is why ticket 3 leaves the
// pending orders even under command 0.
test.each([
  { what: 'an added position', type: 0, data: [order(5, 0)], open: '1:0@1 2:1@1 5:0@1', pending: '3:2@1 4:5@1' },
  { what: 'one that is there', type: 10, data: [order(1, 0, 9)], open: '1:0@9 2:1@1', pending: '3:2@1 4:5@1' },
  { what: 'a changed order', type: 12, data: [order(4, 5, 9)], open: '1:0@1 2:1@1', pending: '3:2@1 4:5@9' },
  { what: 'an unknown order', type: 13, data: [order(6, 3)], open: '1:0@1 2:1@1', pending: '3:2@1 4:5@1 6:3@1' },
  { what: 'a filled order', type: 2, data: [order(3, 0, 9)], open: '1:0@1 2:1@1 3:0@9', pending: '4:5@1' },
  { what: 'a removal of both kinds', type: 1, data: [order(2, 1), order(3, 2)], open: '1:0@1', pending: '4:5@1' },
  { what: 'a removal under another command', type: 14, data: [order(3, 0)], open: '1:0@1 2:1@1', pending: '4:5@1' },
  {
    what: 'texts for tickets',
    type: 2,
    data: [order('3' as never, 0, 9)],
    open: '1:0@1 2:1@1 3:0@9',
    pending: '4:5@1',
  },
  { what: 'a removal by texts', type: 1, data: [order('2' as never, 1)], open: '1:0@1', pending: '3:2@1 4:5@1' },
  { what: 'a balance operation', type: 15, data: [order(9, 0)], open: '1:0@1 2:1@1', pending: '3:2@1 4:5@1' },
  { what: 'an operation among orders', type: 0, data: [order(9, 6)], open: '1:0@1 2:1@1', pending: '3:2@1 4:5@1' },
])('a trade update with $what', ({ type, data, open, pending }) => {
  take({ msgId: 'R17', transactionType: type, data })
  expect(books()).toEqual([open, pending])
})

// Has to run before the tests that list B as a symbol that can be shown, because symbols stay
// known. It sends no end message, so its download still counts as running afterwards.
test('a log-in empties the lists and asks for the download, which fills them again', () => {
  take({ msgId: 'RA02', rtnCode: 0 })
  expect(books()).toEqual(['', ''])
  take(
    { msgId: 'R04', dataId: 'D02a', data: [order(8, 1)] },
    { msgId: 'R04', dataId: 'D02c', data: 'none' },
    { msgId: 'R04', dataId: 'D02d', data: [{ amount: 5 }] },
    {
      msgId: 'R04',
      dataId: 'D03',
      data: [
        { symbol: 'A', canShow: true, digits: 2 },
        { symbol: 'B', canShow: false },
      ],
    },
  )
  expect(books()).toEqual(['8:1@1', ''])
  expect(moneyInOutStore.getState().data).toEqual([{ amount: 5 }])
  expect(readQuote('B').symbol).toBe('NULL')
  // The snapshot request names A alone, as B can't be shown. It can leave only once the symbol
  // list is filled, and the request that completes the log-in follows it.
  expect(sent).toEqual([
    ['/app/initial/data/download/request', { msgId: 'R03', account: '7' }],
    [
      '/app/rate/subscription/request',
      { msgId: 'R11', account: '7', action: 'A', type: 'N', snapTime: 3000, symbols: ['A'] },
    ],
    ['/app/login/complete/request', { msgId: 'RA03', account: '7' }],
  ])
})

test('a list that is older than the trade updates since its request loses none of them', () => {
  const reload = { msgId: 'R19' }
  const old = [
    { msgId: 'R04', dataId: 'D02a', data: [order(1, 0), order(2, 1)] },
    { msgId: 'R04', dataId: 'D02c', data: [order(3, 2), order(4, 5)] },
  ]
  // The old positions 1 and 2 with the three updates replayed: 5 is added, 1 removed, then 5 gets
  // price 9 and 3 arrives as a position. The same change takes 3 out of the old pending orders,
  // which leaves 4.
  const now = ['2:1@1 5:0@9 3:0@1', '4:5@1']
  forgetDownloads()
  take(
    reload,
    { msgId: 'R17', transactionType: 0, data: [order(5, 0)] },
    { msgId: 'R17', transactionType: 1, data: [order(1, 0)] },
    reload,
    { msgId: 'R17', transactionType: 2, data: [order(5, 0, 9), order(3, 0)] },
  )
  const seen: unknown[] = []
  const end = openPositionStore.subscribe(() => seen.push(books()[0]))
  // Two reloads are running, so the first end brings the count from 2 to 1 and the updates must
  // stay for the second pair of lists.
  take(...old, { msgId: 'R04E' }, ...old)
  end()
  expect([books(), seen]).toEqual([now, [now[0], now[0]]]) // at no time was the closed position back

  // This end brings the count to 0 and drops the updates. The lists of the next reload are then
  // taken as they come, closed position included.
  take({ msgId: 'R04E' }, reload, ...old)
  expect(books()).toEqual(['1:0@1 2:1@1', '3:2@1 4:5@1'])
})

describe('the end of a download', () => {
  const positions = (...data: unknown[]) => ({ msgId: 'R04', dataId: 'D02a', data })
  const end = { msgId: 'R04E' }
  const reload = { msgId: 'R19' }
  // False for a book whose content is unknown, otherwise its number of orders: 0 means known to be
  // empty.
  const state = () =>
    [openPositionStore, pendingOrderStore]
      .map(store => store.getState())
      .map(({ data, isKnown }) => isKnown && data.length)
  // An end fills the books whose block hasn't come with an empty list, and replays the updates on
  // it: that is how ticket 9 survives. An unreadable block has come all the same, so its book
  // isn't filled and stays unknown.
  test.each([
    { what: 'makes a list without a block an empty one', messages: [positions(order(8, 1)), end], known: [1, 0] },
    {
      what: 'leaves one unknown that could not be read',
      messages: [{ ...positions(), data: 'odd' }, end],
      known: [false, 0],
    },
    {
      what: 'says nothing while another download runs',
      messages: [positions(order(8, 1)), reload, end],
      known: [1, false],
    },
    {
      what: 'keeps what has been opened meanwhile',
      messages: [{ msgId: 'R17', transactionType: 0, data: [order(9, 1)] }, end],
      known: [1, 0],
    },
    { what: 'empties a list that a reload lacks', messages: [positions(order(8, 1)), end, reload, end], known: [0, 0] },
  ])('$what', ({ messages, known }) => {
    // A download left over from an earlier test would keep the count above 0, and the end would
    // then have no effect.
    forgetDownloads()
    take({ msgId: 'RA02', rtnCode: 0 }, ...messages)
    expect(state()).toEqual(known)
  })

  test('says nothing after a message that may have been a list', () => {
    forgetDownloads()
    take({ msgId: 'RA02', rtnCode: 0 })
    doubtDownload()
    take(end)
    expect(state()).toEqual([false, false])
  })

  test('counts for a download that was asked for while the doubtful one still ran', () => {
    forgetDownloads()
    take({ msgId: 'RA02', rtnCode: 0 })
    doubtDownload()
    // The reload lists both books as missing again. The first end belongs to the doubtful
    // download, and the second, at count 0, empties them.
    take(reload, end, end)
    expect(state()).toEqual([0, 0])
  })
})

test('a later list refills the symbols, and quotes move their prices', () => {
  const list = (...data: object[]) =>
    take({ msgId: 'R04', dataId: 'D03', data: data.map(s => ({ canShow: true, ...s })) })
  const quote = (symbol: string, bid: number, msgTime: number) =>
    take({ msgId: 'R25', symbol, bid, ask: bid + 1, msgTime })
  list({ symbol: 'A', digits: 2 }, { symbol: 'B' })
  quote('A', 10, 1)
  quote('A', 11, 2)
  // C isn't in the list yet, so this price is dropped and doesn't turn up once C is added.
  quote('C', 5, 3)
  expect(readQuote('A')).toMatchObject({ bid: 11, ask: 12, prevBid: 10, prevAsk: 11, priceLastUdt: 2, digits: 2 })
  list({ symbol: 'A', digits: 3 }, { symbol: 'C' })
  // B stays although the second list lacks it. The next test adds symbols of its own, so this
  // exact list holds only before it.
  expect(getAllSupportedSymbols()).toEqual(['A', 'B', 'C'])
  expect(readQuote('A')).toMatchObject({ bid: 11, digits: 3 })
  expect(readQuote('C').bid).toBeUndefined()

  take({ msgId: 'R18', accountSummaryData: [{ balance: 5 }] })
  resetAllStores()
  expect(readQuote('A')).toMatchObject({ symbol: 'A', digits: 3, bid: undefined, prevAsk: undefined })
  expect(accountSummaryStore.getState().data).toEqual([])
})

test.each([undefined, null, 'odd', {}, []])('records whose values are %p can be shown and reckoned with', value => {
  // One order per name, with just that field spoiled and tickets counted from 1.
  const spoiled = (...names: string[]) =>
    names.map((name, i) => ({ orderId: i + 1, cmd: 0, symbol: 'A', [name]: value }))
  const fields = ['symbol', 'openPrice', 'roundLot', 'sl', 'tp', 'commission', 'swap', 'profit', 'openTimeStr']
  // Eleven rows go in and nine are expected: a row without a usable command or without a ticket
  // adds nothing. `null` and `[]` are the tricky commands, since plain conversion makes both 0, a
  // valid one.
  take({ msgId: 'R04', dataId: 'D02a', data: [...spoiled(...fields), ...spoiled('cmd'), { cmd: 0, symbol: 'A' }] })
  const { data } = openPositionStore.getState()
  expect(data).toHaveLength(fields.length)
  for (const { symbol, openTimeStr, initialMargin, ...numbers } of data) {
    expect([typeof symbol, typeof openTimeStr]).toEqual(['string', 'string'])
    expect(Object.values(numbers).every(Number.isFinite)).toBe(true)
  }
  // An unusable balance reads 0, but an unusable margin must not. `toEqual` also passes if the
  // margin is absent.
  take({ msgId: 'R18', accountSummaryData: [{ balance: value, credit: '5.5', margin: value }] })
  expect(accountSummaryStore.getState().data).toEqual([{ balance: 0, credit: 5.5, margin: undefined }])

  const contract = { digits: 2, point: 0.01, lotMin: 1, lotMax: 9, lotStep: 1, contractSize: 1 }
  // Each symbol is named after the field that is spoiled in it, so the name also serves as the key
  // to check.
  const symbols = Object.keys(contract).map(name => ({ ...contract, symbol: name, canShow: true, canTrade: true }))
  take({ msgId: 'R04', dataId: 'D03', data: symbols.map(s => ({ ...s, [s.symbol]: value })) })
  for (const { symbol } of symbols) {
    // The second quote is dropped whole because of its ask, even where its bid is undefined, which
    // alone would be accepted. The prices 1 and 2 remain.
    take({ msgId: 'R25', symbol, bid: 1, ask: 2 }, { msgId: 'R25', symbol, bid: value as number, ask: 'odd' as never })
    expect(readQuote(symbol)).toMatchObject({
      bid: 1,
      ask: 2,
      [symbol]: 0,
      canTrade: ['digits', 'lotMin', 'lotStep'].includes(symbol),
    })
  }
})

test('numbers may come as texts: no position, closing or quote gets lost for it', () => {
  // Turns the numbers at any depth into texts. Booleans stay, as `true` is not strictly equal to
  // 1.
  const texts = (row: object) => JSON.parse(JSON.stringify(row, (_, value) => (value === +value ? `${value}` : value)))
  const contract = { symbol: 'A', canShow: true, canTrade: true, digits: 2, point: 0.01, lotMax: 9, contractSize: 1 }
  take(
    {
      msgId: 'R04',
      dataId: 'D02a',
      data: [
        { ...order(8, 0), cmd: '0' },
        { ...order(9, 1), cmd: '1' },
      ],
    },
    { msgId: 'R17', transactionType: '1' as never, data: [{ ...order(8, 0), cmd: '0' }] },
    { msgId: 'R04', dataId: 'D03', data: [texts(contract)] },
    texts({ msgId: 'R25', symbol: 'A', bid: 1.5, ask: 1.6 }),
  )
  expect(books()[0]).toBe('9:1@1')
  expect(readQuote('A')).toMatchObject({ canTrade: true, bid: 1.5, ask: 1.6 })
})
