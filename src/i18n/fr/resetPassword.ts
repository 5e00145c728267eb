/**
 * French texts for resetting a password, with the same wording as `passwordSetup` under separate
 * keys.
 */
export default {
  title: 'Définir le mot de passe',
  password: 'Mot de passe',
  pleaseInputPw: '6-15 caractères (majuscules, minuscules, chiffres)',
  confirmPassword: 'Confirmer le mot de passe',
  pleaseInputAgain: 'Veuillez ressaisir le mot de passe',
}
