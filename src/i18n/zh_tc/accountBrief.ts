/**
 * Traditional Chinese captions for account figures, with a %{ccy} placeholder to keep.
 */
export default {
  switch: '切換',
  equity: '淨值 (%{ccy})',
  balance: '結餘 (%{ccy})',
  freeMargin: '可用保證金 (%{ccy})',
  usedMargin: '已用保證金 (%{ccy})',
  marginLevel: '保證金水平 (%{ccy})',
}
