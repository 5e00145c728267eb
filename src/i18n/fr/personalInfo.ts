/**
 * French labels for the personal details and their verified mark.
 */
export default {
  name: 'Nom',
  mobile: 'Numéro de mobile',
  email: 'Email',
  address: 'Adresse de résidence',
  verified: 'Vérifié',
  update: 'Modifier',
}
