/**
 * Japanese label that leads on to a promotion's details.
 */
export default {
  checkNavigate: '詳細を見る',
}
