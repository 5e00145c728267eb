/**
 * Labels the choice of notifications. Trading alerts have finer texts for pending orders, take
 * profit or stop loss, and margin calls.
 */
export default {
  title: 'Notifications',
  newOsNoti: 'System notifications',
  permissionGrand: 'Enabled',
  grayTitle: 'Accept the following notifications',
  promotion: 'Promotions',
  announcement: 'Announcements',
  deposit: 'Deposit/Withdrawal',
  tradeNoti: 'Trading Alerts',
  orderExecutionNoti: 'Pending Orders Alerts',
  profitAndLossNoti: 'Take Profit / Stop Loss Alerts',
  forceNoti: 'Margin Call',
}
