/**
 * Traditional Chinese texts for binding a crypto wallet, from consent and address to verification
 * code.
 */
export default {
  title: '綁定加密錢包',
  agree: '本人同意綁定以下加密錢包作為本人的存款及提款帳戶。',
  walletName: '錢包名稱',
  inputWalletName: '請輸入錢包名稱',
  walletAddress: '錢包地址',
  inputWalletAddress: '請輸入錢包地址',
  confirmInfo: '確認加密錢包資料',
  walletOption: '錢包選項',
  otp: '驗證碼驗證',
  invalidWallet: '錢包地址無效',
}
