/**
 * Labels IB application results in Vietnamese. The statuses are keyed by number, so code 2 leads
 * straight to the approved text.
 */
export default {
  applyDate: 'Ngày đăng ký',
  ibAc: 'Tài khoản IB',
  status: 'Trạng thái',
  remark: 'Ghi chú',
  statuses: {
    0: 'Chưa gửi',
    1: 'Đã gửi',
    2: 'Đã duyệt',
    3: 'Bị từ chối',
    4: 'Đã kiểm tra',
    6: 'Chờ bổ sung hồ sơ',
  },
}
