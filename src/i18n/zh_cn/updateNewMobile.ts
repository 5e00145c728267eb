/**
 * Simplified Chinese texts for binding a new mobile by verification code.
 */
export default {
  title: '绑定新手机号码',
  newMobile: '请输入手机号码',
  inputOtp: '验证码',
  acExist: '该账户已绑定，请输入其他手机号码',
  bindSuccess: '绑定成功',
}
