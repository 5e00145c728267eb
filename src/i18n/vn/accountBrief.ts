/**
 * Labels account figures in Vietnamese; %{ccy} takes the currency, and its name must match the
 * value passed in.
 */
export default {
  switch: 'Chuyển',
  equity: 'Vốn (%{ccy})',
  balance: 'Số dư (%{ccy})',
  freeMargin: 'Ký quỹ khả dụng (%{ccy})',
  usedMargin: 'Ký quỹ đã dùng (%{ccy})',
  marginLevel: 'Mức ký quỹ (%{ccy})',
}
