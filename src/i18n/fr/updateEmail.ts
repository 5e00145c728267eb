/**
 * French texts for changing the email address, including refusals for a malformed or already
 * linked one.
 */
export default {
  title: 'Modifier l’email',
  newEmail: 'Veuillez saisir une nouvelle adresse email',
  acExist: 'Compte déjà associé, veuillez saisir une autre adresse email',
  bindSuccess: 'Association réussie',
  incorrectEmail: 'Format d’email non valide',
}
