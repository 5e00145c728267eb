/**
 * Labels the Vietnamese IB tree: searching, expanding or collapsing it, and the contact details of
 * a node.
 */
export default {
  title: 'Sơ đồ cây IB',
  search: 'Tìm tài khoản/tên',
  expand: 'Mở rộng tất cả',
  contract: 'Thu gọn tất cả',
  ibAc: 'Tài khoản IB',
  ibName: 'Tên người dùng',
  email: 'Email',
  mobile: 'Điện thoại',
  address: 'Địa chỉ cư trú',
  fullStructureView: 'Xem toàn bộ cấu trúc',
}
