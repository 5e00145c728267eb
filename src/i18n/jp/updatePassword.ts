export default {
  title: 'パスワードの変更',
  updateNewPw: '新しいパスワード',
  inputPwAgain: '新しいパスワードを入力',
  pleaseInputPw: '英大小文字と数字、6～15字',
  updatedSuccess: 'パスワード変更完了',
  reLogin: '再ログイン',
  passwordUpdated: 'パスワードを変更しました',
  backToHome: 'ホームに戻る',
}
