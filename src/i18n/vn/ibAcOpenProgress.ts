/**
 * Labels the Vietnamese view of IB account-opening progress; startDate and endDate word a date
 * range.
 */
export default {
  title: 'Tiến độ mở tài khoản IB',
  name: 'Tên IB',
  email: 'Email của IB',
  mobile: 'Số điện thoại của IB',
  startDate: 'Ngày',
  endDate: 'đến',
}
