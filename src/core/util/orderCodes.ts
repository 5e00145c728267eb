/** The command of an order record, by name and by number. Even numbers buy, odd ones sell. */
export const CMD = {
  BUY: 0,
  SELL: 1,
  BUY_LIMIT_PENDING: 2,
  SELL_LIMIT_PENDING: 3,
  BUY_STOP_PENDING: 4,
  SELL_STOP_PENDING: 5,
  MONEY_IN_OUT: 6,
  CREDIT_IN_OUT: 7,
  0: 'BUY',
  1: 'SELL',
  2: 'BUY_LIMIT_PENDING',
  3: 'SELL_LIMIT_PENDING',
  4: 'BUY_STOP_PENDING',
  5: 'SELL_STOP_PENDING',
  6: 'MONEY_IN_OUT',
  7: 'CREDIT_IN_OUT',
} as const

const buying: readonly number[] = [CMD.BUY, CMD.BUY_LIMIT_PENDING, CMD.BUY_STOP_PENDING]
/** Whether an order with this command buys. */
export const isBuying = (cmd: number) => buying.includes(cmd)
