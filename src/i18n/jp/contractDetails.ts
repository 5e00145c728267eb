/**
 * Japanese headings for the trading rules, by product type.
 */
export default {
  title: '取引ルール',
  subtitle: '商品タイプ',
  detail: '詳細',
  ratio: 'レバレッジ',
}
