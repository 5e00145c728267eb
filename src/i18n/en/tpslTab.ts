/**
 * Labels the editing of take profit and stop loss, with an error text for each.
 */
export default {
  invalidTPValue: 'Invalid take-profit price',
  invalidSLValue: 'Invalid stop-loss price',
  tp: 'Take Profit',
  tpRange: 'Take Profit ($):',
  estPnL: 'Expected P/L ($):',
  sl: 'Stop Loss',
  slRange: 'Stop Loss($):',
  button: {
    confirmEdit: 'Confirm Changes',
  },
}
