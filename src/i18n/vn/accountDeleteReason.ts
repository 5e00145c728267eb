/**
 * Covers the reason form that ends an account closure in Vietnamese. The 30-day periods are
 * written into both hintText and description, so a change must reach both.
 */
export default {
  title: 'Lý do đóng tài khoản:',
  textInputPlaceholder: 'Vui lòng nhập lý do đóng tài khoản',
  hintText:
    'Yêu cầu của bạn sẽ được xử lý trong vòng 30 ngày làm việc. Để rút lại yêu cầu, vui lòng liên hệ bộ phận hỗ trợ khách hàng trong vòng 30 ngày.',
  applyDeleteAcBtn: 'Gửi',
  submitSuccess: 'Gửi thành công',
  description:
    'Yêu cầu của bạn sẽ được xử lý trong vòng 30 ngày làm việc. Sau đó, bạn không thể sử dụng tài khoản hiện tại nữa.',
  iUnderStand: 'Tôi đã hiểu.',
}
