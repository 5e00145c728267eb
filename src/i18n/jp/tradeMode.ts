export default {
  title: '注文モードの設定',
  doubleClick: 'ダブルタップ\n即時注文',
  singleClick: 'ワンタップ\n即時注文',
  twoStep: '2ステップ注文',
  tncHint: '注文モードの仕組みを理解し、次の規約に同意します：',
  tncClick: '利用規約',
}
