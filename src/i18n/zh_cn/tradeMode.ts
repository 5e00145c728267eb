/**
 * Simplified Chinese texts for order modes; tncHint leads into tncClick.
 */
export default {
  title: '下单模式设置',
  doubleClick: '双击快速交易',
  singleClick: '单击快速交易',
  twoStep: '两步下单',
  tncHint: '我已了解各下单模式的操作方式，并接受',
  tncClick: '条款及协议',
}
