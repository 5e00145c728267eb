export default {
  symbol: '銘柄',
  rate: '変動率',
  askPrice: '売り',
  bidPrice: '買い',
  inputSymbolPlaceholder: '銘柄名を入力',
}
