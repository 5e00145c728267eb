/**
 * Traditional Chinese texts for changing an email, with its input errors.
 */
export default {
  title: '更改電郵',
  newEmail: '請輸入新電郵地址',
  acExist: '此帳戶已綁定，請輸入其他電郵地址',
  bindSuccess: '綁定成功',
  incorrectEmail: '電郵格式不正確',
}
