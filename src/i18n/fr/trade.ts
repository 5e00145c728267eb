/**
 * French column labels and search placeholder for the list of instruments.
 */
export default {
  symbol: 'Produits',
  rate: 'Variation',
  askPrice: 'Vente',
  bidPrice: 'Achat',
  inputSymbolPlaceholder: 'Nom de l’instrument',
}
