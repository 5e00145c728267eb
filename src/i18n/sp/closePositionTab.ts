export default {
  invalidLotValue: 'Volumen de operación no válido',
  openPrice: 'Precio de apertura',
  price: 'Precio actual',
  pnl: 'G/P flotante',
  full: 'Todo',
  oneHalf: 'Mitad',
  oneThird: '1/3',
  oneQuarter: '1/4',
  range: 'Rango: ',
  estProfit: 'G/P flotante ($)',
  button: {
    sell: 'Cerrar posición',
  },
}
