/**
 * Traditional Chinese texts for withdrawal methods, stating a limit of two.
 */
export default {
  title: '銀行資料',
  cryptoWallet: '加密錢包',
  bank: '銀行帳戶',
  max2: '最多可新增2個',
  add: '新增',
  addCryptoWallet: '點擊新增加密錢包',
  addBank: '點擊新增銀行帳戶',
  confirmDelete: '請確認是否刪除此提款方式。',
  pendingApproval: '審核中',
}
