/**
 * Names the chart's drawing tools and tells when the market is closed.
 */
export default {
  trendline: 'Trend Lines',
  freeLine: 'Any line',
  verticalLine: 'Vertical line',
  horizontalLine: 'Horizontal line',
  clearAll: 'Clear all',
  marketClose: 'Market Closed, Cannot Trade During This Period',
}
