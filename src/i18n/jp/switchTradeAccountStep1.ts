export default {
  currentAccount: 'ログイン中の口座',
  chooseAccount: '切り替える口座を選択',
  balance: '残高 (%{ccy})',
  createNewAccount: '口座を追加',
  reviewing: '審査中の口座開設申請があります。',
}
