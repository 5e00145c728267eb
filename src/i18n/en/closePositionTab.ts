/**
 * Labels the closing of a position, with the full volume or a half, third or quarter of it.
 */
export default {
  invalidLotValue: 'Invalid trade volume',
  openPrice: 'Open Price',
  price: 'Current Price',
  pnl: 'Floating P/L',
  full: 'Full',
  oneHalf: 'Half',
  oneThird: '1/3',
  oneQuarter: '1/4',
  range: 'Range：',
  estProfit: 'Floating P/L ($)',
  button: {
    sell: 'Close Position',
  },
}
