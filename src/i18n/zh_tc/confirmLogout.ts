/**
 * Traditional Chinese question and button shown before the user logs out.
 */
export default {
  title: '提示',
  description: '確定要登出目前的帳戶嗎？',
  logout: '登出',
}
