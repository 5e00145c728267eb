/**
 * Holds the Thai headings for market analysis and its detail view.
 */
export default {
  detail: 'รายละเอียด',
  title: 'วิเคราะห์ตลาด',
}
