/**
 * French texts for linking a new mobile number, confirmed by a verification code.
 */
export default {
  title: 'Associer un nouveau numéro',
  newMobile: 'Numéro de mobile',
  inputOtp: 'Code de vérification',
  acExist: 'Compte déjà associé, veuillez saisir un autre numéro de mobile',
  bindSuccess: 'Association réussie',
}
