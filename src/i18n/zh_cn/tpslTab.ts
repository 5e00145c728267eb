/**
 * Simplified Chinese labels for editing take-profit and stop-loss, with their errors.
 */
export default {
  invalidTPValue: '止盈价无效',
  invalidSLValue: '止损价无效',
  tp: '止盈',
  tpRange: '止盈($)：',
  estPnL: '预计盈亏($)：',
  sl: '止损',
  slRange: '止损($)：',
  button: {
    confirmEdit: '确认修改',
  },
}
