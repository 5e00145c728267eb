/**
 * French title for changing the mobile number.
 */
export default {
  title: 'Modifier le numéro de mobile',
}
