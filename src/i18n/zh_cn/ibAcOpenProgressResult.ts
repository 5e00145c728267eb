/**
 * Simplified Chinese labels for application results; statuses are keyed by number.
 */
export default {
  applyDate: '申请日期',
  ibAc: '介绍人账号',
  status: '状态',
  remark: '备注',
  statuses: {
    0: '待提交',
    1: '已提交',
    2: '已批准',
    3: '已拒绝',
    4: '已核对',
    6: '待补文件',
  },
}
