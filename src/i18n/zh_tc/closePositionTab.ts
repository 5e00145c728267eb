/**
 * Traditional Chinese labels for closing a position in full or by a fraction.
 */
export default {
  invalidLotValue: '交易手數無效',
  openPrice: '開倉價',
  price: '現價',
  pnl: '浮動盈虧',
  full: '全部',
  oneHalf: '一半',
  oneThird: '1/3',
  oneQuarter: '1/4',
  range: '範圍：',
  estProfit: '浮動盈虧 ($)',
  button: {
    sell: '平倉',
  },
}
