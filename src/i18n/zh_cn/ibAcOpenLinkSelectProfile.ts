/**
 * Simplified Chinese labels for picking a saved setting; line breaks split the longer column
 * headings.
 */
export default {
  title: '选择配置',
  product: '产品',
  turnover: '交易量\n（单边）',
  usd: '美元\n（单边）',
  ibAc: '介绍人账号',
  region: '地区',
  language: '语言',
  createLink: '生成链接',
  linksBlocked: '该介绍人账号目前无法生成链接。',
  accountGroup: '账户组别',
  import: '导入',
}
