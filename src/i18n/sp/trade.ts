/**
 * Names the columns and the instrument search field of a Spanish quote list.
 */
export default {
  symbol: 'Commodities',
  rate: 'Variación',
  askPrice: 'Venta',
  bidPrice: 'Compra',
  inputSymbolPlaceholder: 'Nombre del instrumento',
}
