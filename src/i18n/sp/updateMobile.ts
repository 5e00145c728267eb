/**
 * Holds the Spanish title for changing the mobile number.
 */
export default {
  title: 'Cambiar número de móvil',
}
