/**
 * Traditional Chinese message after a password change, with the way to login.
 */
export default {
  passwordUpdated: '密碼更改成功',
  backToLoginPage: '返回登入',
}
