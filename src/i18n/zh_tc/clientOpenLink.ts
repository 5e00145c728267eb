/**
 * Traditional Chinese labels for a client's opening link and product classes.
 */
export default {
  title: '客戶開戶連結',
  accountGroup: '帳戶組別',
  fx: '外匯',
  bul: '貴金屬',
  cfd: '差價合約',
  oil: '原油',
}
