/**
 * Japanese texts for resetting a password through a verified mobile number or email address.
 */
export default {
  title: 'パスワードを忘れた場合',
  mobile: '携帯電話',
  email: 'メール',
  receiveOtp: 'コードを取得',
  choiceOne: '登録済みの携帯電話番号またはメールアドレスを認証すると、パスワードを再設定できます',
  inputEmail: 'メールアドレスを入力してください',
  mobilePlaceHolder: '携帯電話番号',
}
