import { useState } from 'react'
import { send } from './connection'
import { type AddOrderFields, type CancelOrderFields, EVENT, MSGID, type UpdateOrderFields } from './protocol'
import { getAllSupportedSymbols } from './quotes'
import { snapshots, streaming } from './requests'

// Each returns whether the request left. What became of it comes as a reply; a request that couldn't leave is answered
// at once, like a refusal. `account` is the selected account's code.

/** Opens a position, places a pending order, or closes a position: then `orderId` is its ticket. */
export const addOrder = (account: string, fields: AddOrderFields) =>
  send(EVENT.SEND_ADD_ORDER_REQUEST, { msgId: MSGID.ADD_ORDER_REQUEST, account, ...fields })

/** Changes the stops of a position, or price and stops of a pending order. */
export const updateOrder = (account: string, fields: UpdateOrderFields) =>
  send(EVENT.SEND_UPDATE_ORDER_REQUEST, { msgId: MSGID.UPDATE_ORDER_REQUEST, account, ...fields })

/** Deletes a pending order. */
export const cancelOrder = (account: string, fields: CancelOrderFields) =>
  send(EVENT.SEND_CANCEL_ORDER_REQUEST, { msgId: MSGID.CANCEL_ORDER_REQUEST, account, ...fields })

function makeTrade() {
  const streamed: string[] = []
  return {
    addOrder,
    updateOrder,
    cancelOrder,
    /** Asks for quotes of all symbols every `snapTime` milliseconds. */
    listAllSymbolsRequest: (account: string, snapTime?: number) =>
      send(EVENT.SEND_RATE_SUBSCRIPTION_REQUEST, snapshots(account, getAllSupportedSymbols(), snapTime)),
    /** Asks for every quote of the symbol on the screen. */
    liveStreamRequest({ account, symbol }: { account: string; symbol: string }) {
      streamed.push(symbol)
      return send(EVENT.SEND_RATE_SUBSCRIPTION_REQUEST, streaming(account, symbol))
    },
    /** Puts the symbols that this screen has streamed back on quotes every `rate` milliseconds. */
    restoreSymbolRateRequest: ({ account, rate }: { account: string; rate?: number }) =>
      streamed.length > 0 && send(EVENT.SEND_RATE_SUBSCRIPTION_REQUEST, snapshots(account, [...streamed], rate)),
  }
}

/** Order and quote requests of one screen: the same record for as long as it is mounted. */
export function useTrade() {
  const [trade] = useState(makeTrade)
  return trade
}
