/**
 * Words the form that binds a crypto wallet: consent, name and address, verification by code, and
 * the message for an invalid address. Labels and input hints have separate keys.
 */
export default {
  title: 'Bind Crypto Wallet',
  agree: 'I agree to bind the following crypto wallet as my deposit and withdrawal account.',
  walletName: 'Wallet Name',
  inputWalletName: 'Please enter your wallet name',
  walletAddress: 'Wallet Address',
  inputWalletAddress: 'Please enter your wallet address',
  confirmInfo: 'Confirm Crypto Wallet Information',
  walletOption: 'Wallet Options',
  otp: 'OTP Verification',
  invalidWallet: 'Invalid Wallet Address',
}
