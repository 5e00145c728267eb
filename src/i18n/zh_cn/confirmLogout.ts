/**
 * Simplified Chinese question and button shown before the user logs out.
 */
export default {
  title: '提示',
  description: '确定要退出当前账户吗？',
  logout: '退出登录',
}
