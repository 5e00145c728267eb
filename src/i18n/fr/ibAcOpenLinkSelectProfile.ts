/**
 * French texts for picking a saved link configuration; the `turnover` and `usd` headings break
 * before "(par côté)" to stay narrow.
 */
export default {
  title: 'Choisir une configuration',
  product: 'Produit',
  turnover: 'Volume\n(par côté)',
  usd: 'USD\n(par côté)',
  ibAc: 'Compte IB',
  region: 'Région',
  language: 'Langue',
  createLink: 'Créer le lien',
  linksBlocked: 'Ce compte IB ne permet pas de créer de lien pour le moment.',
  accountGroup: 'Groupe de comptes',
  import: 'Importer',
}
