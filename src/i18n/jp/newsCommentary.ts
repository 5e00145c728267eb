export default {
  detail: '詳細',
  title: '市場分析',
}
