export default {
  updatePersonalInfo: '個人情報の変更',
  updatePassword: 'パスワードの変更',
  addSubAc: '口座の追加',
  leverage: 'レバレッジ',
  accountDelete: '口座を解約',
  biometrics: {
    faceid: 'Face IDログイン',
    touchid: 'Touch IDログイン',
    biometrics: '生体認証ログイン',
  },
}
