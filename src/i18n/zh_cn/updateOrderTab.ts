/**
 * Simplified Chinese labels for editing a pending price within a range.
 */
export default {
  priceRange: '范围($)：',
  openPrice: '挂单价',
  button: {
    confirmEdit: '确认修改',
  },
}
