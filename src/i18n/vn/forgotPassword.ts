/**
 * Covers the start of a Vietnamese password reset, verified through either the registered mobile
 * number or the email.
 */
export default {
  title: 'Quên mật khẩu',
  mobile: 'Điện thoại',
  email: 'Email',
  receiveOtp: 'Lấy mã',
  choiceOne: 'Bạn có thể đặt lại mật khẩu bằng cách xác minh số điện thoại hoặc email đã đăng ký',
  inputEmail: 'Vui lòng nhập email của bạn',
  mobilePlaceHolder: 'Số điện thoại',
}
