/**
 * Simplified Chinese texts for verification codes, sent to either the phone or the email.
 */
export default {
  inputOtp: '验证码',
  otpAlreadySend: '验证码已发送至您的手机',
  otpAlreadySendToEmail: '验证码已发送至您的邮箱',
  otpToMobile: '发送验证码至手机',
  otpToEmail: '发送验证码至邮箱',
  updateContent: '您可通过验证当前绑定的手机号码或邮箱地址来更改手机号码\n（请选择其中一项）。',
  receiveOtp: '获取验证码',
  receiveAgain: '重新获取',
}
