/**
 * Traditional Chinese prompt to log in before placing a trade.
 */
export default {
  hint: '請先登入再進行交易。',
}
