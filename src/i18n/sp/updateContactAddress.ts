/**
 * Holds the Spanish title for changing the postal address.
 */
export default {
  title: 'Cambiar dirección postal',
}
