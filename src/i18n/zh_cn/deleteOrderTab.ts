/**
 * Simplified Chinese labels for deleting a pending order; limit and stop types share one buy or
 * sell word.
 */
export default {
  openPrice: '挂单价',
  price: '现价',
  orderNo: '订单号',
  openTime: '挂单时间',
  lotAmount: '交易手数',
  tradeDirection: '交易方向',
  BUY: '买入',
  SELL: '卖出',
  BUY_LIMIT_PENDING: '买入',
  SELL_LIMIT_PENDING: '卖出',
  BUY_STOP_PENDING: '买入',
  SELL_STOP_PENDING: '卖出',
  button: {
    confirmDelete: '确认删除',
  },
}
