export default {
  title: 'メールアドレスの変更',
  newEmail: '新しいアドレスを入力してください',
  acExist: 'このメールアドレスはすでに登録されています。別のメールアドレスを入力してください',
  bindSuccess: '登録しました',
  incorrectEmail: 'メールアドレスの形式が正しくありません',
}
