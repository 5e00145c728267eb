/**
 * Traditional Chinese labels for editing take-profit and stop-loss, with their errors.
 */
export default {
  invalidTPValue: '止盈價無效',
  invalidSLValue: '止損價無效',
  tp: '止盈',
  tpRange: '止盈($)：',
  estPnL: '預計盈虧($)：',
  sl: '止損',
  slRange: '止損($)：',
  button: {
    confirmEdit: '確認修改',
  },
}
