/**
 * Simplified Chinese texts for setting a password and entering it twice.
 */
export default {
  title: '设置密码',
  password: '密码',
  confirmPassword: '确认密码',
  pleaseInputPw: '6-15位，含大小写字母及数字',
  pleaseInputAgain: '请再次输入密码',
}
