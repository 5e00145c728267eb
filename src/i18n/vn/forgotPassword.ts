export default {
  title: 'Quên mật khẩu',
  mobile: 'Di động',
  email: 'Email',
  receiveOtp: 'Lấy mã',
  choiceOne: 'Bạn có thể đặt lại mật khẩu bằng cách xác minh số di động hoặc email đã đăng ký',
  inputEmail: 'Vui lòng nhập email của bạn',
  mobilePlaceHolder: 'Số di động',
}
