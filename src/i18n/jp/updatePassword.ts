export default {
  title: 'パスワードの変更',
  updateNewPw: '新しいパスワードの設定',
  inputPwAgain: 'パスワードを再入力',
  pleaseInputPw: '6～15文字（英大文字・小文字・数字）',
  updatedSuccess: 'パスワード変更完了',
  reLogin: '再ログイン',
  passwordUpdated: 'パスワードが正常に変更されました',
  backToHome: 'ホームに戻る',
}
