/**
 * Simplified Chinese confirmation that the crypto wallet has been bound.
 */
export default {
  title: '绑定成功',
  content: '钱包已成功绑定',
}
