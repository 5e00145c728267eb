/**
 * Simplified Chinese labels for closing a position in full or by a fraction.
 */
export default {
  invalidLotValue: '交易手数无效',
  openPrice: '开仓价',
  price: '现价',
  pnl: '浮动盈亏',
  full: '全部',
  oneHalf: '一半',
  oneThird: '1/3',
  oneQuarter: '1/4',
  range: '范围：',
  estProfit: '浮动盈亏 ($)',
  button: {
    sell: '平仓',
  },
}
