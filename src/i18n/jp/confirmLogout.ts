export default {
  title: 'お知らせ',
  description: '現在のアカウントからログアウトしますか？',
  logout: 'ログアウト',
}
