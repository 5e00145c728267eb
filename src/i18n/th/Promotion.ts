/**
 * Holds the Thai label that leads to a promotion's details.
 */
export default {
  checkNavigate: 'ดูรายละเอียด',
}
