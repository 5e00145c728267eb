/**
 * Labels the Vietnamese IB account-opening link, whose settings can be saved under a name.
 */
export default {
  title: 'Liên kết mở tài khoản IB',
  std: 'Tiêu chuẩn',
  copyRebate: 'Sao chép hoàn phí',
  save: 'Lưu cấu hình',
  name: 'Tên',
  plzInputName: 'Vui lòng nhập tên cấu hình cần lưu',
}
