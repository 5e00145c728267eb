/**
 * Labels the Thai notification switches: the system permission first, then the kinds of message,
 * down to pending orders, take profit or stop loss, and margin calls.
 */
export default {
  title: 'การแจ้งเตือน',
  newOsNoti: 'การแจ้งเตือนของระบบ',
  permissionGrand: 'เปิดอยู่',
  grayTitle: 'รับการแจ้งเตือนต่อไปนี้',
  promotion: 'โปรโมชัน',
  announcement: 'ประกาศ',
  deposit: 'ฝาก/ถอนเงิน',
  tradeNoti: 'แจ้งเตือนการซื้อขาย',
  orderExecutionNoti: 'แจ้งเตือนคำสั่งรอดำเนินการ',
  profitAndLossNoti: 'แจ้งเตือนทำกำไร / ตัดขาดทุน',
  forceNoti: 'แจ้งเตือนมาร์จิ้นคอล',
}
