/**
 * Holds the Vietnamese headings for market analysis and its detail view.
 */
export default {
  detail: 'Chi tiết',
  title: 'Phân tích thị trường',
}
