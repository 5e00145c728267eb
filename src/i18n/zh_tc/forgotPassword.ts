/**
 * Traditional Chinese texts for resetting a password by phone or email.
 */
export default {
  title: '忘記密碼',
  mobile: '手機',
  email: '電郵',
  receiveOtp: '取得驗證碼',
  choiceOne: '您可透過驗證已註冊的手機號碼或電郵來重設密碼',
  inputEmail: '請輸入您的電郵',
  mobilePlaceHolder: '手機號碼',
}
