/**
 * Asks a Vietnamese-speaking user to log in before viewing promotions.
 */
export default {
  hint: 'Vui lòng đăng nhập trước để tiếp tục xem khuyến mãi.',
}
