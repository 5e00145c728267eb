/**
 * Labels the choice of a saved configuration for a link. The `\n` in `turnover` and `usd` puts
 * "(Each Side)" on a second line.
 */
export default {
  title: 'Select configuration',
  product: 'Product',
  turnover: 'Turnover\n(Each Side)',
  usd: 'USD\n(Each Side)',
  ibAc: 'Introducer account',
  region: 'area',
  language: 'language',
  createLink: 'Create link',
  linksBlocked: 'No links can be created for this introducer account at present.',
  accountGroup: 'Account Group',
  import: 'Import',
}
