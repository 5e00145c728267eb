/**
 * Vietnamese texts for linking a new phone number by verification code.
 */
export default {
  title: 'Liên kết số điện thoại mới',
  newMobile: 'Số điện thoại mới',
  inputOtp: 'Mã xác minh',
  acExist: 'Tài khoản đã được liên kết, vui lòng nhập số điện thoại khác',
  bindSuccess: 'Liên kết thành công',
}
