/**
 * Traditional Chinese labels for chart drawing, plus the closed-market notice.
 */
export default {
  trendline: '趨勢線',
  freeLine: '任意線',
  verticalLine: '垂直線',
  horizontalLine: '水平線',
  clearAll: '清除全部',
  marketClose: '已休市，目前時段無法交易',
}
