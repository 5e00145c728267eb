export default {
  name: 'Nom',
  mobile: 'Numéro de mobile',
  email: 'E-mail',
  address: 'Adresse du domicile',
  verified: 'Vérifié',
  update: 'Modifier',
}
