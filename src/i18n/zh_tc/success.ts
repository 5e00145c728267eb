export default {
  passwordUpdated: '密碼修改成功',
  backToLoginPage: '返回登入',
}
