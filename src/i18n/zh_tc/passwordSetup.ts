/**
 * Traditional Chinese texts for setting a password and entering it twice.
 */
export default {
  title: '設定密碼',
  password: '密碼',
  confirmPassword: '確認密碼',
  pleaseInputPw: '6-15位，含大小寫字母及數字',
  pleaseInputAgain: '請再次輸入密碼',
}
