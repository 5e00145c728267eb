export default {
  passwordUpdated: 'パスワードを変更しました',
  backToLoginPage: 'ログインに戻る',
}
