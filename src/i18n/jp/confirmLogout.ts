/**
 * Japanese prompt that asks for confirmation before logging out.
 */
export default {
  title: '確認',
  description: '現在のアカウントからログアウトしますか？',
  logout: 'ログアウト',
}
