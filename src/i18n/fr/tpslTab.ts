/**
 * French texts for editing Take Profit and Stop Loss; range labels end in a space before their
 * values.
 */
export default {
  invalidTPValue: 'Prix de Take Profit non valide',
  invalidSLValue: 'Prix de Stop Loss non valide',
  tp: 'Take Profit',
  tpRange: 'Take Profit ($) : ',
  estPnL: 'P/L prévu ($) : ',
  sl: 'Stop Loss',
  slRange: 'Stop Loss ($) : ',
  button: {
    confirmEdit: 'Confirmer les modifications',
  },
}
