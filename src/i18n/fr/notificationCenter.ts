/**
 * French texts for the notification list, its categories, and the prompt to switch on the app's
 * notifications.
 */
export default {
  title: 'Notifications',
  notice: 'Activez les notifications de l’app pour recevoir les messages',
  button: 'Activer',
  promotion: 'Promotions',
  announcement: 'Annonces',
  deposit: 'Dépôt/Retrait',
  tradeNoti: 'Alertes de trading',
  promotionNoti: 'Promotions',
  readAll: 'Tout marquer comme lu',
}
