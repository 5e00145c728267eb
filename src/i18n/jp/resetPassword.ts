export default {
  title: 'パスワードの設定',
  password: 'パスワード',
  pleaseInputPw: '6～15文字（英大文字・小文字・数字）',
  confirmPassword: 'パスワードの確認',
  pleaseInputAgain: 'パスワードを再入力してください',
}
