/**
 * Simplified Chinese labels for chart drawing, plus the closed-market notice.
 */
export default {
  trendline: '趋势线',
  freeLine: '任意线',
  verticalLine: '垂直线',
  horizontalLine: '水平线',
  clearAll: '清除全部',
  marketClose: '已休市，当前时段无法交易',
}
