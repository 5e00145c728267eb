export default {
  priceRange: 'Rango($):',
  openPrice: 'Precio pendiente',
  button: {
    confirmEdit: 'Confirmar cambios',
  },
}
