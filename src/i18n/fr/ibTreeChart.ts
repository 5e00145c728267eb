/**
 * French texts for the IB tree: searching, expanding or collapsing it, and the details of a node.
 */
export default {
  title: 'Arborescence des IB',
  search: 'Rechercher un compte/nom',
  expand: 'Tout développer',
  contract: 'Tout réduire',
  ibAc: 'Compte IB',
  ibName: 'Nom d’utilisateur',
  email: 'Email',
  mobile: 'Téléphone',
  address: 'Adresse de résidence',
  fullStructureView: 'Voir la structure complète',
}
