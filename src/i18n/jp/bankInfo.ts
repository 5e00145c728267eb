/**
 * Japanese texts for withdrawal methods; `max2` has its limit of two written into the text.
 */
export default {
  title: '銀行情報',
  cryptoWallet: '暗号資産ウォレット',
  bank: '銀行口座',
  max2: '最大2件まで追加できます',
  add: '追加',
  addCryptoWallet: 'タップして暗号資産ウォレットを追加',
  addBank: 'タップして銀行口座を追加',
  confirmDelete: 'この出金方法を削除してもよろしいですか？',
  pendingApproval: '審査中',
}
