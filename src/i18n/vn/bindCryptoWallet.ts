/**
 * Labels the Vietnamese form for binding a crypto wallet: consent, wallet name and address, a code
 * check, and the message for an invalid address.
 */
export default {
  title: 'Liên kết ví tiền điện tử',
  agree: 'Tôi đồng ý liên kết ví tiền điện tử sau đây làm tài khoản nạp và rút tiền của tôi.',
  walletName: 'Tên ví',
  inputWalletName: 'Vui lòng nhập tên ví',
  walletAddress: 'Địa chỉ ví',
  inputWalletAddress: 'Vui lòng nhập địa chỉ ví',
  confirmInfo: 'Xác nhận thông tin ví tiền điện tử',
  walletOption: 'Tùy chọn ví',
  otp: 'Xác minh bằng mã',
  invalidWallet: 'Địa chỉ ví không hợp lệ',
}
