/**
 * Japanese title and message shown once a wallet is registered.
 */
export default {
  title: '登録完了',
  content: 'ウォレットを登録しました',
}
