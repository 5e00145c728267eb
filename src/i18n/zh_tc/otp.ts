/**
 * Traditional Chinese texts for verification codes, sent to either the phone or the email.
 */
export default {
  inputOtp: '驗證碼',
  otpAlreadySend: '驗證碼已發送至您的手機',
  otpAlreadySendToEmail: '驗證碼已發送至您的電郵',
  otpToMobile: '發送驗證碼至手機',
  otpToEmail: '發送驗證碼至電郵',
  updateContent: '您可透過驗證目前綁定的手機號碼或電郵地址來更改手機號碼\n（請選擇其中一項）。',
  receiveOtp: '取得驗證碼',
  receiveAgain: '重新發送',
}
