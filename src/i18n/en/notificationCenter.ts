/**
 * Labels the notification list by kind, and asks for the permission when notifications are off.
 */
export default {
  title: 'Notifications',
  notice: 'Enable app notification to receive messages',
  button: 'Turn on',
  promotion: 'Promotions',
  announcement: 'Announcements',
  deposit: 'Deposit/Withdrawal',
  tradeNoti: 'Trade Alerts',
  promotionNoti: 'Promotions',
  readAll: 'All Read',
}
