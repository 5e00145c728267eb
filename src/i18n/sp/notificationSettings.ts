export default {
  title: 'Notificaciones',
  newOsNoti: 'Notificaciones del sistema',
  permissionGrand: 'Activadas',
  grayTitle: 'Recibir las siguientes notificaciones',
  promotion: 'Promociones',
  announcement: 'Anuncios',
  deposit: 'Depósito/Retiro',
  tradeNoti: 'Alertas de trading',
  orderExecutionNoti: 'Alertas de órdenes pendientes',
  profitAndLossNoti: 'Alertas de Take Profit / Stop Loss',
  forceNoti: 'Llamada de margen',
}
