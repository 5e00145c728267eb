/**
 * Traditional Chinese labels for traded products, price change and product search.
 */
export default {
  symbol: '產品',
  rate: '漲跌幅',
  askPrice: '賣出',
  bidPrice: '買入',
  inputSymbolPlaceholder: '請輸入交易產品名稱',
}
