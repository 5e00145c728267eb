/**
 * Holds the Spanish title for binding a new email address.
 */
export default {
  title: 'Vincular nuevo correo electrónico',
}
