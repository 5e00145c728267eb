/**
 * Simplified Chinese texts for changing a password, up to logging in again.
 */
export default {
  title: '修改密码',
  updateNewPw: '设置新密码',
  inputPwAgain: '输入新密码',
  pleaseInputPw: '6-15位，含大小写字母及数字',
  updatedSuccess: '密码修改成功',
  reLogin: '重新登录',
  passwordUpdated: '密码已成功修改',
  backToHome: '返回首页',
}
