/**
 * Traditional Chinese texts for changing a password, up to logging in again.
 */
export default {
  title: '更改密碼',
  updateNewPw: '設定新密碼',
  inputPwAgain: '輸入新密碼',
  pleaseInputPw: '6-15位，含大小寫字母及數字',
  updatedSuccess: '密碼更改成功',
  reLogin: '重新登入',
  passwordUpdated: '密碼已成功更改',
  backToHome: '返回首頁',
}
