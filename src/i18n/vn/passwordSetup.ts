/**
 * Covers setting a password in Vietnamese, with its 6-15 character hint.
 */
export default {
  title: 'Đặt mật khẩu',
  password: 'Mật khẩu',
  confirmPassword: 'Xác nhận mật khẩu',
  pleaseInputPw: '6-15 ký tự (chữ hoa, chữ thường và số)',
  pleaseInputAgain: 'Vui lòng nhập lại mật khẩu',
}
