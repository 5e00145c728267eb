import { GENERAL, MSGID } from './protocol'

const subscription = (account: string, type: string, snapTime: number, symbols: string[]) => ({
  msgId: MSGID.RATE_SUBSCRIPTION_REQUEST,
  account,
  action: GENERAL.ACT_ADD,
  type,
  snapTime,
  symbols,
})

/** Asks for quotes of these symbols every `snapTime` milliseconds. */
export const snapshots = (account: string, symbols: string[], snapTime = 3000) =>
  subscription(account, GENERAL.RATE_SUBSCRIPTION_TYPE_SNAPSHOT, snapTime, symbols)

/** Asks for every quote of a symbol. */
export const streaming = (account: string, symbol: string) =>
  subscription(account, GENERAL.RATE_SUBSCRIPTION_TYPE_STREAMING, 0, [symbol])
