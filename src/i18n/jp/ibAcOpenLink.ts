/**
 * Japanese texts for the IB opening link and its named configuration.
 */
export default {
  title: 'IB口座開設リンク',
  std: 'スタンダード',
  copyRebate: 'リベートをコピー',
  save: '設定を保存',
  name: '名前',
  plzInputName: '保存する設定の名前を入力してください',
}
