export default {
  openPrice: 'Precio de la orden',
  price: 'Precio actual',
  orderNo: 'N.º de orden',
  openTime: 'Hora de la orden',
  lotAmount: 'Volumen (lotes)',
  tradeDirection: 'Dirección',
  BUY: 'Compra',
  SELL: 'Venta',
  BUY_LIMIT_PENDING: 'Compra',
  SELL_LIMIT_PENDING: 'Venta',
  BUY_STOP_PENDING: 'Compra',
  SELL_STOP_PENDING: 'Venta',
  button: {
    confirmDelete: 'Confirmar eliminación',
  },
}
