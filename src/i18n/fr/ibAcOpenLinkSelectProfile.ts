export default {
  title: 'Choisir une configuration',
  product: 'Produit',
  turnover: 'Volume\n(par côté)',
  usd: 'USD\n(par côté)',
  ibAc: 'Compte IB',
  region: 'Région',
  language: 'Langue',
  createLink: 'Créer le lien',
  accountGroup: 'Groupe de comptes',
  import: 'Importer',
}
