/**
 * Labels the quotes of instruments and the field that searches them.
 */
export default {
  symbol: 'Commodities',
  rate: 'Price Change',
  askPrice: 'Sell',
  bidPrice: 'Buy',
  inputSymbolPlaceholder: 'Enter Trading Instrument Name',
}
