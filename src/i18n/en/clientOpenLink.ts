/**
 * Captions the customer opening link and names its product groups.
 */
export default {
  title: 'Customer account opening link',
  accountGroup: 'Account group',
  fx: 'Forex',
  bul: 'precious metals',
  cfd: 'CFD',
  oil: 'Oil',
}
