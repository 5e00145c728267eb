/**
 * Labels deleting a pending order in Thai. The upper-case keys are order types; limit and stop
 * variants share the plain buy or sell word.
 */
export default {
  openPrice: 'ราคาที่ตั้งไว้',
  price: 'ราคาปัจจุบัน',
  orderNo: 'หมายเลขคำสั่ง',
  openTime: 'เวลาตั้งคำสั่ง',
  lotAmount: 'จำนวนล็อต',
  tradeDirection: 'ทิศทางการเทรด',
  BUY: 'ซื้อ',
  SELL: 'ขาย',
  BUY_LIMIT_PENDING: 'ซื้อ',
  SELL_LIMIT_PENDING: 'ขาย',
  BUY_STOP_PENDING: 'ซื้อ',
  SELL_STOP_PENDING: 'ขาย',
  button: {
    confirmDelete: 'ยืนยันการลบ',
  },
}
