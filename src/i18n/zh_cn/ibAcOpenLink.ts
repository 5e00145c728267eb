/**
 * Simplified Chinese labels for an IB opening link and its saved settings.
 */
export default {
  title: 'IB开户链接',
  std: '标准',
  copyRebate: '复制返佣',
  save: '保存配置',
  name: '名称',
  plzInputName: '请输入配置名称',
}
