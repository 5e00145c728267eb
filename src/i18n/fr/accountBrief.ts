/**
 * Labels an account's figures in French; USD as `ccy` gives "Solde (USD)".
 */
export default {
  switch: 'Changer',
  equity: 'Equity (%{ccy})',
  balance: 'Solde (%{ccy})',
  freeMargin: 'Marge disponible (%{ccy})',
  usedMargin: 'Marge utilisée (%{ccy})',
  marginLevel: 'Niveau de marge (%{ccy})',
}
