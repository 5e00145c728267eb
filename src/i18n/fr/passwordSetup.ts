/**
 * French texts for setting a password; the hint states the accepted length, 6 to 15 characters.
 */
export default {
  title: 'Définir le mot de passe',
  password: 'Mot de passe',
  confirmPassword: 'Confirmer le mot de passe',
  pleaseInputPw: '6-15 caractères (majuscules, minuscules, chiffres)',
  pleaseInputAgain: 'Veuillez ressaisir le mot de passe',
}
