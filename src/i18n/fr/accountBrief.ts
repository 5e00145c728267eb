export default {
  switch: 'Changer',
  equity: 'Équité (%{ccy})',
  balance: 'Solde (%{ccy})',
  freeMargin: 'Marge disponible (%{ccy})',
  usedMargin: 'Marge utilisée (%{ccy})',
  marginLevel: 'Niveau de marge (%{ccy})',
}
