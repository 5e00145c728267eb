/**
 * Simplified Chinese headings for trading rules, product types and leverage.
 */
export default {
  title: '交易规则',
  subtitle: '产品类型',
  detail: '详情',
  ratio: '杠杆比例',
}
