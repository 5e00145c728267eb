/**
 * Labels deleting a pending order in Vietnamese. The upper-case keys are order types, and limit
 * and stop variants read as plain buy or sell.
 */
export default {
  openPrice: 'Giá chờ',
  price: 'Giá hiện tại',
  orderNo: 'Mã lệnh',
  openTime: 'Thời gian đặt',
  lotAmount: 'Khối lượng giao dịch',
  tradeDirection: 'Chiều giao dịch',
  BUY: 'Mua',
  SELL: 'Bán',
  BUY_LIMIT_PENDING: 'Mua',
  SELL_LIMIT_PENDING: 'Bán',
  BUY_STOP_PENDING: 'Mua',
  SELL_STOP_PENDING: 'Bán',
  button: {
    confirmDelete: 'Xác nhận xóa',
  },
}
