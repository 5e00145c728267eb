import { useState } from 'react'
import { send } from './connection'
import { EVENT } from './protocol'
import { getAllSupportedSymbols } from './quotes'
import { snapshots, streaming } from './requests'

function makeTrade() {
  const streamed: string[] = []
  return {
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

/** Quote requests of one screen: the same record for as long as it is mounted. */
export function useTrade() {
  const [trade] = useState(makeTrade)
  return trade
}
