/**
 * French hint that viewing more promotions requires a login.
 */
export default {
  hint: 'Veuillez vous connecter pour continuer à consulter les promotions.',
}
