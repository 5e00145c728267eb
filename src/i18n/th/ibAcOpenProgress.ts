/**
 * Labels the Thai view of IB account-opening progress; startDate and endDate word a date range.
 */
export default {
  title: 'สถานะการเปิดบัญชี IB',
  name: 'ชื่อผู้แนะนำ',
  email: 'อีเมลผู้แนะนำ',
  mobile: 'เบอร์โทรผู้แนะนำ',
  startDate: 'วันที่',
  endDate: 'ถึง',
}
