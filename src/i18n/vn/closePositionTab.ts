/**
 * Labels closing a position in Vietnamese, with shortcuts for the whole, a half, a third or a
 * quarter of the volume.
 */
export default {
  invalidLotValue: 'Khối lượng giao dịch không hợp lệ',
  openPrice: 'Giá mở',
  price: 'Giá hiện tại',
  pnl: 'Lãi/lỗ thả nổi',
  full: 'Tất cả',
  oneHalf: 'Một nửa',
  oneThird: '1/3',
  oneQuarter: '1/4',
  range: 'Phạm vi: ',
  estProfit: 'Lãi/lỗ thả nổi ($)',
  button: {
    sell: 'Đóng vị thế',
  },
}
