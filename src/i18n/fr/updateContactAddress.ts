/**
 * French title for changing the postal address.
 */
export default {
  title: 'Modifier l’adresse postale',
}
