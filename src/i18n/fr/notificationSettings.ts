/**
 * French labels for the notification settings: the system permission first, then the kinds of
 * message, down to order, profit and loss, and margin alerts.
 */
export default {
  title: 'Notifications',
  newOsNoti: 'Notifications système',
  permissionGrand: 'Activées',
  grayTitle: 'Recevoir les notifications suivantes',
  promotion: 'Promotions',
  announcement: 'Annonces',
  deposit: 'Dépôt/Retrait',
  tradeNoti: 'Alertes de trading',
  orderExecutionNoti: 'Alertes d’ordres en attente',
  profitAndLossNoti: 'Alertes Take Profit / Stop Loss',
  forceNoti: 'Appel de marge',
}
