/**
 * Japanese texts for cancelling an order; the limit and stop codes reuse the plain buy or sell
 * word.
 */
export default {
  openPrice: '注文価格',
  price: '現在価格',
  orderNo: '注文番号',
  openTime: '注文日時',
  lotAmount: '取引ロット数',
  tradeDirection: '売買区分',
  BUY: '買い',
  SELL: '売り',
  BUY_LIMIT_PENDING: '買い',
  SELL_LIMIT_PENDING: '売り',
  BUY_STOP_PENDING: '買い',
  SELL_STOP_PENDING: '売り',
  button: {
    confirmDelete: '取消を確定',
  },
}
