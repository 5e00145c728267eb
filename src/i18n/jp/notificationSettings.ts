export default {
  title: '通知設定',
  newOsNoti: 'システム通知',
  permissionGrand: 'オン',
  grayTitle: '以下の通知を受け取る',
  promotion: 'キャンペーン',
  announcement: '公告',
  deposit: '入出金',
  tradeNoti: '取引通知',
  orderExecutionNoti: '予約注文の通知',
  profitAndLossNoti: '利確/損切りの通知',
  forceNoti: 'マージンコール',
}
