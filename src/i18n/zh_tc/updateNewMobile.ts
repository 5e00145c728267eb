/**
 * Traditional Chinese texts for binding a new mobile by verification code.
 */
export default {
  title: '綁定新手機號碼',
  newMobile: '請輸入手機號碼',
  inputOtp: '驗證碼',
  acExist: '此帳戶已綁定，請輸入其他手機號碼',
  bindSuccess: '綁定成功',
}
