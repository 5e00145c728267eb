/**
 * French entries of the profile menu; `biometrics` has separate wording for Face ID, Touch ID and
 * a general case.
 */
export default {
  updatePersonalInfo: 'Modifier les informations personnelles',
  updatePassword: 'Modifier le mot de passe',
  addSubAc: 'Ajouter un compte',
  leverage: 'Effet de levier',
  accountDelete: 'Clôturer le compte',
  biometrics: {
    faceid: 'Connexion par Face ID',
    touchid: 'Connexion par Touch ID',
    biometrics: 'Connexion biométrique',
  },
}
