export default {
  inputOtp: '認証コード',
  otpAlreadySend: '認証コードを携帯電話に送信しました',
  otpAlreadySendToEmail: '認証コードをメールに送信しました',
  otpToMobile: '携帯電話に認証コードを送信',
  otpToEmail: 'メールに認証コードを送信',
  updateContent:
    '現在登録されている電話番号またはメールアドレスを認証すると、携帯電話番号を変更できます（いずれかを選択してください）。',
  receiveOtp: 'コードを取得',
  receiveAgain: '再送信',
}
