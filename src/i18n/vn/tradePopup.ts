/**
 * Vietnamese prompt asking the user to log in before trading.
 */
export default {
  hint: 'Vui lòng đăng nhập để giao dịch.',
}
