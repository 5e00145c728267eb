export default {
  title: 'Đổi mật khẩu',
  updateNewPw: 'Đặt mật khẩu mới',
  inputPwAgain: 'Nhập lại mật khẩu',
  pleaseInputPw: '6-15 ký tự (chữ hoa, chữ thường và số)',
  updatedSuccess: 'Đổi mật khẩu thành công',
  reLogin: 'Đăng nhập lại',
  passwordUpdated: 'Mật khẩu đã được thay đổi thành công',
  backToHome: 'Về trang chủ',
}
