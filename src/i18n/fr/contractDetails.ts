/**
 * French headings for the trading rules, by product type.
 */
export default {
  title: 'Règles de trading',
  subtitle: 'Types de produits',
  detail: 'Détails',
  ratio: 'Effet de levier',
}
