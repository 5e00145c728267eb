/**
 * Traditional Chinese title and detail label for market analysis.
 */
export default {
  detail: '詳情',
  title: '市場分析',
}
