/**
 * Names the columns and the search field of a Vietnamese quote list.
 */
export default {
  symbol: 'Sản phẩm',
  rate: 'Thay đổi',
  askPrice: 'Sell',
  bidPrice: 'Buy',
  inputSymbolPlaceholder: 'Nhập tên sản phẩm',
}
