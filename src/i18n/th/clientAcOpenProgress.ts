/**
 * Labels the Thai view of clients' account-opening progress; endDate is the "to" of a date range.
 */
export default {
  title: 'สถานะการเปิดบัญชีลูกค้า',
  name: 'ชื่อลูกค้า',
  email: 'อีเมลลูกค้า',
  mobile: 'เบอร์โทรลูกค้า',
  endDate: 'ถึง',
  status: 'สถานะ',
}
