/**
 * Simplified Chinese labels for notification settings, from promotions to pending orders and
 * margin calls.
 */
export default {
  title: '通知设置',
  newOsNoti: '系统通知',
  permissionGrand: '已开启',
  grayTitle: '接收以下通知',
  promotion: '优惠活动',
  announcement: '公告',
  deposit: '存取款',
  tradeNoti: '交易提醒',
  orderExecutionNoti: '挂单提醒',
  profitAndLossNoti: '止盈/止损提醒',
  forceNoti: '追加保证金提醒',
}
