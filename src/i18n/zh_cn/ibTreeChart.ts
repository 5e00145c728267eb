/**
 * Simplified Chinese labels for the introducer tree, its search and node details.
 */
export default {
  title: '介绍人树状图',
  search: '搜索账号/姓名',
  expand: '全部展开',
  contract: '全部收起',
  ibAc: '介绍人账号',
  ibName: '用户名',
  email: '电子邮箱',
  mobile: '电话',
  address: '居住地址',
  fullStructureView: '查看完整架构',
}
