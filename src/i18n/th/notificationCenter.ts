export default {
  title: 'การแจ้งเตือน',
  notice: 'เปิดการแจ้งเตือนของแอปเพื่อรับข้อความ',
  button: 'เปิด',
  promotion: 'โปรโมชั่น',
  announcement: 'ประกาศ',
  deposit: 'ฝาก/ถอนเงิน',
  tradeNoti: 'แจ้งเตือนการซื้อขาย',
  promotionNoti: 'โปรโมชั่น',
  readAll: 'อ่านทั้งหมด',
}
