/**
 * French texts for editing an order's price; the range is in dollars.
 */
export default {
  priceRange: 'Plage ($) : ',
  openPrice: 'Prix de l’ordre',
  button: {
    confirmEdit: 'Confirmer les modifications',
  },
}
