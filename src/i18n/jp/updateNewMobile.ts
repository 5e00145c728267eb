export default {
  title: '新しい電話番号の登録',
  newMobile: '電話番号を入力',
  inputOtp: '認証コード',
  acExist: 'この番号はすでに登録されています。別の携帯電話番号を入力してください',
  bindSuccess: '登録しました',
}
