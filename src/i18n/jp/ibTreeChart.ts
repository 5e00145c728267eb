/**
 * Japanese texts for the IB tree, its search and node details.
 */
export default {
  title: 'IBツリー図',
  search: '口座/名前を検索',
  expand: 'すべて展開',
  contract: 'すべて折りたたむ',
  ibAc: 'IB口座',
  ibName: 'ユーザー名',
  email: 'メールアドレス',
  mobile: '電話番号',
  address: '現住所',
  fullStructureView: '全体構造を表示',
}
