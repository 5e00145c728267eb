/**
 * Simplified Chinese texts for withdrawal methods, stating a limit of two.
 */
export default {
  title: '银行资料',
  cryptoWallet: '加密钱包',
  bank: '银行卡',
  max2: '最多可添加2个',
  add: '添加',
  addCryptoWallet: '点击添加加密钱包',
  addBank: '点击添加银行卡',
  confirmDelete: '请确认是否删除此取款方式。',
  pendingApproval: '审核中',
}
