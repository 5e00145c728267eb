/**
 * Names the chart's drawing tools in Vietnamese and reports a closed market.
 */
export default {
  trendline: 'Trend Lines',
  freeLine: 'Đường tự do',
  verticalLine: 'Đường dọc',
  horizontalLine: 'Đường ngang',
  clearAll: 'Xóa tất cả',
  marketClose: 'Thị trường đóng cửa, không thể giao dịch trong thời gian này',
}
