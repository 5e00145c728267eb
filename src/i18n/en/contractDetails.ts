/**
 * Heads the trading rules, with product types and leverage ratio.
 */
export default {
  title: 'Trading Rules',
  subtitle: 'Product Types',
  detail: 'Details',
  ratio: 'Leverage Ratio',
}
