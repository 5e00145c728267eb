/**
 * Traditional Chinese labels for searching IB applications by contact and date.
 */
export default {
  title: 'IB開戶進度',
  name: '介紹人姓名',
  email: '介紹人電郵',
  mobile: '介紹人電話',
  startDate: '日期',
  endDate: '至',
}
