/**
 * Labels the trading rules in Vietnamese, by product type and leverage.
 */
export default {
  title: 'Quy tắc giao dịch',
  subtitle: 'Loại sản phẩm',
  detail: 'Chi tiết',
  ratio: 'Tỷ lệ đòn bẩy',
}
