/**
 * Simplified Chinese message after a password change, with the way to login.
 */
export default {
  passwordUpdated: '密码修改成功',
  backToLoginPage: '返回登录',
}
