/**
 * Labels the editing of a pending order's price and range.
 */
export default {
  priceRange: 'Range($):',
  openPrice: 'Pending price',
  button: {
    confirmEdit: 'Confirm Changes',
  },
}
