/**
 * Traditional Chinese labels for the introducer tree, its search and node details.
 */
export default {
  title: '介紹人樹狀圖',
  search: '搜尋帳號/姓名',
  expand: '全部展開',
  contract: '全部收起',
  ibAc: '介紹人帳號',
  ibName: '用戶名稱',
  email: '電郵',
  mobile: '電話',
  address: '住址',
  fullStructureView: '查看完整架構',
}
