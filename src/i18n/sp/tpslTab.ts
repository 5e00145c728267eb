/**
 * Labels take-profit and stop-loss editing in Spanish. Labels ending in a colon and a space expect
 * a value after them.
 */
export default {
  invalidTPValue: 'Precio de Take Profit no válido',
  invalidSLValue: 'Precio de Stop Loss no válido',
  tp: 'Take Profit',
  tpRange: 'Take Profit ($): ',
  estPnL: 'G/P prevista ($): ',
  sl: 'Stop Loss',
  slRange: 'Stop Loss ($): ',
  button: {
    confirmEdit: 'Confirmar cambios',
  },
}
