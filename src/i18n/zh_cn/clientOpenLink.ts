/**
 * Simplified Chinese labels for a client's opening link and product classes.
 */
export default {
  title: '客户开户链接',
  accountGroup: '账户组别',
  fx: '外汇',
  bul: '贵金属',
  cfd: '差价合约',
  oil: '原油',
}
