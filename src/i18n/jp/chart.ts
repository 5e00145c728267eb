/**
 * Japanese names of the drawing tools, plus the closed-market notice.
 */
export default {
  trendline: 'トレンドライン',
  freeLine: '自由線',
  verticalLine: '垂直線',
  horizontalLine: '水平線',
  clearAll: 'すべて消去',
  marketClose: '市場は休場中です。この時間帯は取引できません',
}
