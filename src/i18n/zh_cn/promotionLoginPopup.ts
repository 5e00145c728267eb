/**
 * Simplified Chinese prompt to log in before browsing promotions further.
 */
export default {
  hint: '请先登录再继续浏览活动。',
}
