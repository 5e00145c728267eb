/**
 * Labels the Vietnamese notification switches: the system permission first, then the kinds of
 * message, down to pending orders, take profit or stop loss, and margin.
 */
export default {
  title: 'Thông báo',
  newOsNoti: 'Thông báo hệ thống',
  permissionGrand: 'Đã bật',
  grayTitle: 'Nhận các thông báo sau',
  promotion: 'Khuyến mãi',
  announcement: 'Thông cáo',
  deposit: 'Nạp/Rút tiền',
  tradeNoti: 'Cảnh báo giao dịch',
  orderExecutionNoti: 'Cảnh báo lệnh chờ',
  profitAndLossNoti: 'Cảnh báo chốt lời / cắt lỗ',
  forceNoti: 'Cảnh báo ký quỹ',
}
