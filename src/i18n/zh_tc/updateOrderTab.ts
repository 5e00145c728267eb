/**
 * Traditional Chinese labels for editing a pending price within a range.
 */
export default {
  priceRange: '範圍($)：',
  openPrice: '掛單價',
  button: {
    confirmEdit: '確認修改',
  },
}
