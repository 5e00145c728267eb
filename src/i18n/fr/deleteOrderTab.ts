/**
 * French texts for deleting an order. Direction keys are order-type codes: `BUY`,
 * `BUY_LIMIT_PENDING` and `BUY_STOP_PENDING` all read "Achat".
 */
export default {
  openPrice: 'Prix de l’ordre',
  price: 'Prix actuel',
  orderNo: 'N° d’ordre',
  openTime: 'Heure de l’ordre',
  lotAmount: 'Volume (lots)',
  tradeDirection: 'Sens',
  BUY: 'Achat',
  SELL: 'Vente',
  BUY_LIMIT_PENDING: 'Achat',
  SELL_LIMIT_PENDING: 'Vente',
  BUY_STOP_PENDING: 'Achat',
  SELL_STOP_PENDING: 'Vente',
  button: {
    confirmDelete: 'Confirmer la suppression',
  },
}
