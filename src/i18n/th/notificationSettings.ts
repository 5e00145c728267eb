export default {
  title: 'การแจ้งเตือน',
  newOsNoti: 'การแจ้งเตือนของระบบ',
  permissionGrand: 'เปิดอยู่',
  grayTitle: 'รับการแจ้งเตือนต่อไปนี้',
  promotion: 'โปรโมชั่น',
  announcement: 'ประกาศ',
  deposit: 'ฝาก/ถอนเงิน',
  tradeNoti: 'แจ้งเตือนการซื้อขาย',
  orderExecutionNoti: 'แจ้งเตือนคำสั่งรอดำเนินการ',
  profitAndLossNoti: 'แจ้งเตือน Take Profit / Stop Loss',
  forceNoti: 'แจ้งเตือนมาร์จิ้นคอล',
}
