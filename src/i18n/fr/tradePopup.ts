/**
 * French hint that trading requires a login.
 */
export default {
  hint: 'Veuillez vous connecter pour trader.',
}
