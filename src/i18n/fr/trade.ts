export default {
  symbol: 'Produits',
  rate: 'Variation',
  askPrice: 'Vente',
  bidPrice: 'Achat',
  inputSymbolPlaceholder: 'Saisissez le nom de l’instrument',
}
