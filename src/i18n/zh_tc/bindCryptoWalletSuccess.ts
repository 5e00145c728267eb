/**
 * Traditional Chinese confirmation that the crypto wallet has been bound.
 */
export default {
  title: '綁定成功',
  content: '錢包已成功綁定',
}
