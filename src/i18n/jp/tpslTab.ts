export default {
  invalidTPValue: '利確価格が無効です',
  invalidSLValue: '損切り価格が無効です',
  tp: '利確',
  tpRange: '利確 ($)：',
  estPnL: '予想損益 ($)：',
  sl: '損切り',
  slRange: '損切り ($)：',
  button: {
    confirmEdit: '変更を確定',
  },
}
