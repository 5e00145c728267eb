/**
 * Japanese title and product classes for the client account-opening link.
 */
export default {
  title: '顧客口座開設リンク',
  accountGroup: '口座グループ',
  fx: 'FX',
  bul: '貴金属',
  cfd: 'CFD',
  oil: '原油',
}
