export default {
  detail: '详情',
  title: '市场评论',
}
