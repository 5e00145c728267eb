/**
 * Simplified Chinese labels for the hotline, email and online support.
 */
export default {
  header: '科维',
  title: '联系我们',
  cnHotline: '热线电话：',
  email: '邮箱：',
  contactOnlineCS: '在线客服',
}
