/**
 * Traditional Chinese labels for notification settings, from promotions to pending orders and
 * margin calls.
 */
export default {
  title: '通知設定',
  newOsNoti: '系統通知',
  permissionGrand: '已開啟',
  grayTitle: '接收以下通知',
  promotion: '優惠活動',
  announcement: '公告',
  deposit: '存款/提款',
  tradeNoti: '交易提示',
  orderExecutionNoti: '掛單提示',
  profitAndLossNoti: '止盈/止損提示',
  forceNoti: '追加保證金通知',
}
