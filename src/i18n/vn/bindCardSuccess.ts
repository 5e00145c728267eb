/**
 * Confirms in Vietnamese that a bank account was submitted and still awaits approval.
 */
export default {
  title: 'Gửi thành công',
  content: 'Đã gửi yêu cầu liên kết tài khoản ngân hàng',
  remark: 'Yêu cầu liên kết tài khoản ngân hàng của bạn đã được gửi. Chúng tôi sẽ xét duyệt trong thời gian sớm nhất.',
}
