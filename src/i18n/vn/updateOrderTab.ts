/**
 * Vietnamese labels for editing a pending price within a dollar range.
 */
export default {
  priceRange: 'Phạm vi ($): ',
  openPrice: 'Giá chờ',
  button: {
    confirmEdit: 'Xác nhận thay đổi',
  },
}
