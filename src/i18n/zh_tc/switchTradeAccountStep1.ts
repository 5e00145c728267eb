/**
 * Traditional Chinese texts for picking another trading account or adding one.
 */
export default {
  currentAccount: '目前登入帳戶',
  chooseAccount: '選擇要切換的帳戶',
  balance: '結餘 (%{ccy})',
  createNewAccount: '新增帳戶',
  reviewing: '您已有一個開戶申請正在審核中。',
}
