/**
 * French texts for resetting a password, which first needs the registered mobile number or email
 * address to be verified.
 */
export default {
  title: 'Mot de passe oublié',
  mobile: 'Mobile',
  email: 'Email',
  receiveOtp: 'Obtenir le code',
  choiceOne:
    'Vous pouvez réinitialiser votre mot de passe en vérifiant le numéro de mobile ou l’adresse email enregistrés',
  inputEmail: 'Veuillez saisir votre adresse email',
  mobilePlaceHolder: 'Numéro de mobile',
}
