/**
 * Traditional Chinese labels for deleting a pending order; limit and stop types share one buy or
 * sell word.
 */
export default {
  openPrice: '掛單價',
  price: '現價',
  orderNo: '訂單編號',
  openTime: '掛單時間',
  lotAmount: '交易手數',
  tradeDirection: '交易方向',
  BUY: '買入',
  SELL: '賣出',
  BUY_LIMIT_PENDING: '買入',
  SELL_LIMIT_PENDING: '賣出',
  BUY_STOP_PENDING: '買入',
  SELL_STOP_PENDING: '賣出',
  button: {
    confirmDelete: '確認刪除',
  },
}
