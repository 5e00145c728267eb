/**
 * Simplified Chinese texts for resetting a password by phone or email.
 */
export default {
  title: '忘记密码',
  mobile: '手机',
  email: '邮箱',
  receiveOtp: '获取验证码',
  choiceOne: '您可通过验证已注册的手机号码或邮箱来重置密码',
  inputEmail: '请输入您的邮箱',
  mobilePlaceHolder: '手机号码',
}
