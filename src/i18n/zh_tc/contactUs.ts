/**
 * Traditional Chinese labels for the hotline, email and online support.
 */
export default {
  header: '科維',
  title: '聯絡我們',
  cnHotline: '熱線電話：',
  email: '電郵：',
  contactOnlineCS: '線上客服',
}
