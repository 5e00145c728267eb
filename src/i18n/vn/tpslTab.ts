/**
 * Labels take-profit and stop-loss editing in Vietnamese. Labels ending in a colon and a space
 * expect a value after them.
 */
export default {
  invalidTPValue: 'Giá chốt lời không hợp lệ',
  invalidSLValue: 'Giá cắt lỗ không hợp lệ',
  tp: 'Chốt lời',
  tpRange: 'Chốt lời ($): ',
  estPnL: 'Lãi/lỗ dự kiến ($): ',
  sl: 'Cắt lỗ',
  slRange: 'Cắt lỗ ($): ',
  button: {
    confirmEdit: 'Xác nhận thay đổi',
  },
}
