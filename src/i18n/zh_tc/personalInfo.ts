/**
 * Traditional Chinese labels for personal details and their verified mark.
 */
export default {
  name: '姓名',
  mobile: '手機號碼',
  email: '電郵',
  address: '住址',
  verified: '已驗證',
  update: '修改',
}
