export default {
  title: 'トレンドラインの履歴',
}
