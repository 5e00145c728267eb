/**
 * Holds the Vietnamese label that leads to a promotion's details.
 */
export default {
  checkNavigate: 'Xem chi tiết',
}
