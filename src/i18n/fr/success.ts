/**
 * French confirmation of a password change, with the way back to login.
 */
export default {
  passwordUpdated: 'Mot de passe modifié avec succès',
  backToLoginPage: 'Retour à la connexion',
}
