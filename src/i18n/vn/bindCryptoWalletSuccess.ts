/**
 * Confirms in Vietnamese that a crypto wallet has been bound.
 */
export default {
  title: 'Đã liên kết',
  content: 'Liên kết ví thành công',
}
