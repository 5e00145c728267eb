/**
 * Simplified Chinese texts for picking another trading account or adding one.
 */
export default {
  currentAccount: '当前登录账户',
  chooseAccount: '选择要切换的账户',
  balance: '余额 (%{ccy})',
  createNewAccount: '新增账户',
  reviewing: '您已有一个开户申请正在审核中。',
}
