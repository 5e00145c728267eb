/**
 * Simplified Chinese labels for personal details and their verified mark.
 */
export default {
  name: '姓名',
  mobile: '手机号码',
  email: '邮箱',
  address: '住址',
  verified: '已验证',
  update: '修改',
}
