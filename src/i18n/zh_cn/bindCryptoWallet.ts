/**
 * Simplified Chinese texts for binding a crypto wallet, from consent and address to verification
 * code.
 */
export default {
  title: '绑定加密钱包',
  agree: '本人同意绑定以下加密钱包作为本人的存取款账户。',
  walletName: '钱包名称',
  inputWalletName: '请输入钱包名称',
  walletAddress: '钱包地址',
  inputWalletAddress: '请输入钱包地址',
  confirmInfo: '确认加密钱包信息',
  walletOption: '钱包选项',
  otp: '验证码验证',
  invalidWallet: '钱包地址无效',
}
