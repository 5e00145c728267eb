/**
 * French title and product classes for the client account-opening link.
 */
export default {
  title: 'Lien d’ouverture de compte client',
  accountGroup: 'Groupe de comptes',
  fx: 'Forex',
  bul: 'Métaux précieux',
  cfd: 'CFD',
  oil: 'Pétrole',
}
