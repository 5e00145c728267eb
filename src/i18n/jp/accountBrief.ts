/**
 * Japanese account figures; `ccy` set to JPY makes `balance` read "残高 (JPY)".
 */
export default {
  switch: '切替',
  equity: '有効証拠金 (%{ccy})',
  balance: '残高 (%{ccy})',
  freeMargin: '余剰証拠金 (%{ccy})',
  usedMargin: '使用証拠金 (%{ccy})',
  marginLevel: '証拠金維持率 (%{ccy})',
}
