/**
 * Traditional Chinese labels for an IB opening link and its saved settings.
 */
export default {
  title: 'IB開戶連結',
  std: '標準',
  copyRebate: '複製回贈',
  save: '儲存設定',
  name: '名稱',
  plzInputName: '請輸入設定名稱',
}
