export default {
  title: 'Chọn cấu hình',
  product: 'Sản phẩm',
  turnover: 'Khối lượng\n(Mỗi chiều)',
  usd: 'USD\n(Mỗi chiều)',
  ibAc: 'Tài khoản IB',
  region: 'Khu vực',
  language: 'Ngôn ngữ',
  createLink: 'Tạo liên kết',
  accountGroup: 'Nhóm tài khoản',
  import: 'Áp dụng',
}
