/**
 * Covers verification codes in Vietnamese. Sending by phone and by email have separate texts, both
 * for the choice and for the notice that the code is on its way.
 */
export default {
  inputOtp: 'Mã xác minh',
  otpAlreadySend: 'Mã xác minh đã được gửi đến điện thoại của bạn',
  otpAlreadySendToEmail: 'Mã xác minh đã được gửi đến email của bạn',
  otpToMobile: 'Gửi mã xác minh đến điện thoại',
  otpToEmail: 'Gửi mã xác minh đến email',
  updateContent:
    'Bạn có thể thay đổi số điện thoại bằng cách xác minh số điện thoại hoặc địa chỉ email đang liên kết (vui lòng chọn một).',
  receiveOtp: 'Lấy mã',
  receiveAgain: 'Gửi lại',
}
