/**
 * Labels the deletion of a pending order. Limit and stop types share one wording:
 * `BUY_LIMIT_PENDING` and `BUY_STOP_PENDING` both read "Buy".
 */
export default {
  openPrice: 'Pending price',
  price: 'Current price',
  orderNo: 'Order ID',
  openTime: 'Pending time',
  lotAmount: 'Trading lot',
  tradeDirection: 'Trading direction',
  BUY: 'Buy',
  SELL: 'Sell',
  BUY_LIMIT_PENDING: 'Buy',
  SELL_LIMIT_PENDING: 'Sell',
  BUY_STOP_PENDING: 'Buy',
  SELL_STOP_PENDING: 'Sell',
  button: {
    confirmDelete: 'Confirm delete',
  },
}
