/**
 * Asks in Vietnamese for confirmation before logging out of the current account.
 */
export default {
  title: 'Thông báo',
  description: 'Bạn có chắc chắn muốn đăng xuất khỏi tài khoản hiện tại không?',
  logout: 'Đăng xuất',
}
