export default {
  title: 'Mot de passe oublié',
  mobile: 'Mobile',
  email: 'E-mail',
  receiveOtp: 'Obtenir le code',
  choiceOne:
    'Vous pouvez réinitialiser votre mot de passe en vérifiant le numéro de mobile ou l’adresse e-mail enregistrés',
  inputEmail: 'Veuillez saisir votre adresse e-mail',
  mobilePlaceHolder: 'Numéro de mobile',
}
