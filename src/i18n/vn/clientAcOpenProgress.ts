/**
 * Labels the Vietnamese view of clients' account-opening progress; endDate is the "to" of a date
 * range.
 */
export default {
  title: 'Tiến độ mở tài khoản khách hàng',
  name: 'Tên khách hàng',
  email: 'Email khách hàng',
  mobile: 'Số điện thoại khách hàng',
  endDate: 'đến',
  status: 'Trạng thái',
}
