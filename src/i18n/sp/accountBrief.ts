export default {
  switch: 'Cambiar',
  equity: 'Patrimonio (%{ccy})',
  balance: 'Saldo (%{ccy})',
  freeMargin: 'Margen disponible (%{ccy})',
  usedMargin: 'Margen usado (%{ccy})',
  marginLevel: 'Nivel de margen (%{ccy})',
}
