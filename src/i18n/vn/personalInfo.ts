/**
 * Labels personal details in Vietnamese, with a verified mark and an edit action.
 */
export default {
  name: 'Họ tên',
  mobile: 'Số điện thoại',
  email: 'Email',
  address: 'Địa chỉ nhà',
  verified: 'Đã xác minh',
  update: 'Sửa',
}
