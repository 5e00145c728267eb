/**
 * Covers choosing a new password in Vietnamese after a reset.
 */
export default {
  title: 'Đặt mật khẩu',
  password: 'Mật khẩu',
  pleaseInputPw: '6-15 ký tự (chữ hoa, chữ thường và số)',
  confirmPassword: 'Xác nhận mật khẩu',
  pleaseInputAgain: 'Vui lòng nhập lại mật khẩu',
}
