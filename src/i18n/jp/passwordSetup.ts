export default {
  title: 'パスワードの設定',
  password: 'パスワード',
  confirmPassword: 'パスワードの確認',
  pleaseInputPw: '英大小文字と数字、6～15字',
  pleaseInputAgain: 'パスワードを再入力',
}
