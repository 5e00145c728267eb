/**
 * Confirms a password change in Vietnamese and leads back to login.
 */
export default {
  passwordUpdated: 'Đổi mật khẩu thành công',
  backToLoginPage: 'Quay lại đăng nhập',
}
