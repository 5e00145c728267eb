export default {
  title: 'Notificaciones',
  notice: 'Active las notificaciones de la app para recibir mensajes',
  button: 'Activar',
  promotion: 'Promociones',
  announcement: 'Anuncios',
  deposit: 'Depósito/Retiro',
  tradeNoti: 'Alertas de trading',
  promotionNoti: 'Promociones',
  readAll: 'Marcar todo como leído',
}
