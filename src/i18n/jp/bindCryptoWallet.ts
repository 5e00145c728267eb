/**
 * Japanese texts for registering a crypto wallet: consent, name and address, a check of the
 * details, then a verification code.
 */
export default {
  title: '暗号資産ウォレットの登録',
  agree: '以下の暗号資産ウォレットを入出金先として登録することに同意します。',
  walletName: 'ウォレット名',
  inputWalletName: 'ウォレット名を入力',
  walletAddress: 'ウォレットアドレス',
  inputWalletAddress: 'ウォレットアドレスを入力',
  confirmInfo: '暗号資産ウォレット情報の確認',
  walletOption: 'ウォレットの選択',
  otp: '認証コードの確認',
  invalidWallet: 'ウォレットアドレスが無効です',
}
