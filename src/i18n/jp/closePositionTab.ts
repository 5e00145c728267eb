/**
 * Japanese texts for closing a position, wholly or by a half, third or quarter.
 */
export default {
  invalidLotValue: '取引数量が無効です',
  openPrice: '新規約定価格',
  price: '現在価格',
  pnl: '評価損益',
  full: '全部',
  oneHalf: '半分',
  oneThird: '1/3',
  oneQuarter: '1/4',
  range: '範囲：',
  estProfit: '評価損益 ($)',
  button: {
    sell: '決済する',
  },
}
