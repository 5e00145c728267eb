/**
 * Names the columns and the search field of a Thai quote list.
 */
export default {
  symbol: 'สินค้า',
  rate: 'เปลี่ยนแปลง',
  askPrice: 'ขาย',
  bidPrice: 'ซื้อ',
  inputSymbolPlaceholder: 'กรอกชื่อสินค้าที่ต้องการเทรด',
}
