/**
 * Traditional Chinese labels for application results; statuses are keyed by number.
 */
export default {
  applyDate: '申請日期',
  ibAc: '介紹人帳號',
  status: '狀態',
  remark: '備註',
  statuses: {
    0: '待提交',
    1: '已提交',
    2: '已批准',
    3: '已拒絕',
    4: '已核對',
    6: '待補文件',
  },
}
