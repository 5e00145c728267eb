/**
 * Vietnamese texts for changing a password; the hint promises 6 to 15 characters with both cases
 * and digits.
 */
export default {
  title: 'Đổi mật khẩu',
  updateNewPw: 'Đặt mật khẩu mới',
  inputPwAgain: 'Nhập mật khẩu mới',
  pleaseInputPw: '6-15 ký tự (chữ hoa, chữ thường và số)',
  updatedSuccess: 'Đổi mật khẩu thành công',
  reLogin: 'Đăng nhập lại',
  passwordUpdated: 'Mật khẩu đã được thay đổi thành công',
  backToHome: 'Về trang chủ',
}
