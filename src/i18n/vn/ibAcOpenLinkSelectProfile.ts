/**
 * Labels choosing a saved link profile in Vietnamese. The line breaks in turnover and usd put the
 * per-side note on a second line.
 */
export default {
  title: 'Chọn cấu hình',
  product: 'Sản phẩm',
  turnover: 'Khối lượng\n(Mỗi chiều)',
  usd: 'USD\n(Mỗi chiều)',
  ibAc: 'Tài khoản IB',
  region: 'Khu vực',
  language: 'Ngôn ngữ',
  createLink: 'Tạo liên kết',
  linksBlocked: 'Hiện không thể tạo liên kết cho tài khoản IB này.',
  accountGroup: 'Nhóm tài khoản',
  import: 'Áp dụng',
}
