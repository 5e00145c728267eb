/**
 * Simplified Chinese labels for trading symbols, price change and symbol search.
 */
export default {
  symbol: '品种',
  rate: '涨跌幅',
  askPrice: '卖出',
  bidPrice: '买入',
  inputSymbolPlaceholder: '请输入交易品种名称',
}
