/**
 * Traditional Chinese prompt to log in before browsing promotions further.
 */
export default {
  hint: '請先登入再繼續瀏覽活動。',
}
