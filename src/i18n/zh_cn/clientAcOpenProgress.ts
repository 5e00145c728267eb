/**
 * Simplified Chinese labels for following clients' account opening by contact and status.
 */
export default {
  title: '客户开户进度',
  name: '客户姓名',
  email: '客户邮箱',
  mobile: '客户电话',
  endDate: '至',
  status: '状态',
}
