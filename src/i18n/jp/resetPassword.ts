export default {
  title: 'パスワードの設定',
  password: 'パスワード',
  pleaseInputPw: '英大小文字と数字、6～15字',
  confirmPassword: 'パスワードの確認',
  pleaseInputAgain: 'パスワードを再入力',
}
