/**
 * French texts for changing a password, from the new entry and its repeat to the confirmation and
 * the login again.
 */
export default {
  title: 'Modifier le mot de passe',
  updateNewPw: 'Définir un nouveau mot de passe',
  inputPwAgain: 'Nouveau mot de passe',
  pleaseInputPw: '6-15 caractères (majuscules, minuscules, chiffres)',
  updatedSuccess: 'Mot de passe modifié',
  reLogin: 'Se reconnecter',
  passwordUpdated: 'Votre mot de passe a bien été modifié',
  backToHome: 'Retour à l’accueil',
}
