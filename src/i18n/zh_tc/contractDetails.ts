/**
 * Traditional Chinese headings for trading rules, product types and leverage.
 */
export default {
  title: '交易規則',
  subtitle: '產品類型',
  detail: '詳情',
  ratio: '槓桿比例',
}
