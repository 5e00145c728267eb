/**
 * Labels pending-order editing in Spanish; the range label ends ready for its values.
 */
export default {
  priceRange: 'Rango ($): ',
  openPrice: 'Precio de la orden',
  button: {
    confirmEdit: 'Confirmar cambios',
  },
}
