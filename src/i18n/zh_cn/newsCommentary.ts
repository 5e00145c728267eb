/**
 * Simplified Chinese title and detail label for market analysis.
 */
export default {
  detail: '详情',
  title: '市场分析',
}
