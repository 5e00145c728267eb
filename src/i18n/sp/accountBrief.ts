export default {
  switch: 'Cambiar',
  equity: 'Equidad (%{ccy})',
  balance: 'Saldo (%{ccy})',
  freeMargin: 'Margen disponible (%{ccy})',
  usedMargin: 'Margen usado (%{ccy})',
  marginLevel: 'Nivel de margen (%{ccy})',
}
