/**
 * Vietnamese texts for changing an email, with already-linked and bad-format errors.
 */
export default {
  title: 'Đổi email',
  newEmail: 'Vui lòng nhập địa chỉ email mới',
  acExist: 'Tài khoản đã được liên kết, vui lòng nhập địa chỉ email khác',
  bindSuccess: 'Liên kết thành công',
  incorrectEmail: 'Email không đúng định dạng',
}
