/**
 * Simplified Chinese labels for searching IB applications by contact and date.
 */
export default {
  title: 'IB开户进度',
  name: '介绍人姓名',
  email: '介绍人邮箱',
  mobile: '介绍人电话',
  startDate: '日期',
  endDate: '至',
}
