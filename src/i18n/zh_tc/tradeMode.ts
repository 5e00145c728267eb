/**
 * Traditional Chinese texts for order modes; tncHint leads into tncClick.
 */
export default {
  title: '下單模式設定',
  doubleClick: '雙擊快速交易',
  singleClick: '單擊快速交易',
  twoStep: '兩步下單',
  tncHint: '我已了解各下單模式的操作方式，並接受',
  tncClick: '條款及協議',
}
