/**
 * Labels the Vietnamese notification list, its categories, and the prompt to switch on app
 * notifications.
 */
export default {
  title: 'Thông báo',
  notice: 'Bật thông báo ứng dụng để nhận tin nhắn',
  button: 'Bật',
  promotion: 'Khuyến mãi',
  announcement: 'Thông cáo',
  deposit: 'Nạp/Rút tiền',
  tradeNoti: 'Cảnh báo giao dịch',
  promotionNoti: 'Khuyến mãi',
  readAll: 'Đã đọc tất cả',
}
