/**
 * Simplified Chinese captions for account figures, with a %{ccy} placeholder to keep.
 */
export default {
  switch: '切换',
  equity: '净值 (%{ccy})',
  balance: '余额 (%{ccy})',
  freeMargin: '可用保证金 (%{ccy})',
  usedMargin: '已用保证金 (%{ccy})',
  marginLevel: '保证金水平 (%{ccy})',
}
