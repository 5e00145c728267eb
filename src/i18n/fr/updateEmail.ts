export default {
  title: 'Modifier l’e-mail',
  newEmail: 'Veuillez saisir une nouvelle adresse e-mail',
  acExist: 'Compte déjà associé, veuillez saisir une autre adresse e-mail',
  bindSuccess: 'Association réussie',
  incorrectEmail: 'Format d’e-mail non valide',
}
