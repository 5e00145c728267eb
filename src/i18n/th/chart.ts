/**
 * Names the chart's drawing tools in Thai and reports a closed market.
 */
export default {
  trendline: 'เส้นแนวโน้ม',
  freeLine: 'เส้นอิสระ',
  verticalLine: 'เส้นแนวตั้ง',
  horizontalLine: 'เส้นแนวนอน',
  clearAll: 'ล้างทั้งหมด',
  marketClose: 'ตลาดปิด ไม่สามารถซื้อขายได้ในช่วงเวลานี้',
}
