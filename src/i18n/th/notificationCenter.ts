/**
 * Labels the Thai notification list, its categories, and the prompt to switch on app
 * notifications.
 */
export default {
  title: 'การแจ้งเตือน',
  notice: 'เปิดการแจ้งเตือนของแอปเพื่อรับข้อความ',
  button: 'เปิด',
  promotion: 'โปรโมชัน',
  announcement: 'ประกาศ',
  deposit: 'ฝาก/ถอนเงิน',
  tradeNoti: 'แจ้งเตือนการซื้อขาย',
  promotionNoti: 'โปรโมชัน',
  readAll: 'อ่านแล้วทั้งหมด',
}
