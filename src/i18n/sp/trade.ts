export default {
  symbol: 'Commodities',
  rate: 'Variación',
  askPrice: 'Venta',
  bidPrice: 'Compra',
  inputSymbolPlaceholder: 'Introduzca el nombre del instrumento',
}
