/**
 * Simplified Chinese prompt to log in before placing a trade.
 */
export default {
  hint: '请先登录再进行交易。',
}
