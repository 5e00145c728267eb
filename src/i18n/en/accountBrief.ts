/**
 * Labels an account's figures; with `ccy` filled as USD, `equity` reads "Equity (USD)".
 */
export default {
  switch: 'Switch',
  equity: 'Equity (%{ccy})',
  balance: 'Balance (%{ccy})',
  freeMargin: 'Available Margin (%{ccy})',
  usedMargin: 'Used Margin (%{ccy})',
  marginLevel: 'Margin Level (%{ccy})',
}
