/**
 * Vietnamese texts for choosing two-tap, one-tap or two-step ordering; tncHint leads into
 * tncClick.
 */
export default {
  title: 'Cài đặt chế độ đặt lệnh',
  doubleClick: 'Giao dịch nhanh 2 chạm',
  singleClick: 'Giao dịch nhanh 1 chạm',
  twoStep: 'Đặt lệnh hai bước',
  tncHint: 'Tôi đã hiểu cách hoạt động của các chế độ đặt lệnh và chấp nhận',
  tncClick: 'Điều khoản và điều kiện',
}
