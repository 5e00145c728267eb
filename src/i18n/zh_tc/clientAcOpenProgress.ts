/**
 * Traditional Chinese labels for following clients' account opening by contact and status.
 */
export default {
  title: '客戶開戶進度',
  name: '客戶姓名',
  email: '客戶電郵',
  mobile: '客戶電話',
  endDate: '至',
  status: '狀態',
}
