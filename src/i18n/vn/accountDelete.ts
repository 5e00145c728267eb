/**
 * Covers closing an account in Vietnamese. The user first sees two numbered conditions, closing
 * positions with pending orders and withdrawing the funds, each with a title and instructions. The
 * compatible and incompatible texts mark whether a condition is met, and IB accounts are sent to
 * customer support instead.
 */
export default {
  title: 'Đóng tài khoản',
  cancelRules: {
    title:
      'Khi xóa tài khoản, tất cả tài khoản giao dịch liên kết cũng sẽ bị xóa. Trước khi tiếp tục, vui lòng hoàn thành các bước sau:',
    rule1: {
      title: 'Đóng vị thế và xóa lệnh chờ',
      content: 'Vào trang Vị thế của TẤT CẢ tài khoản liên kết, đóng mọi vị thế đang mở và xóa mọi lệnh chờ.',
    },
    rule2: {
      title: 'Rút toàn bộ tiền',
      content: 'Vào Của tôi > Rút tiền và rút toàn bộ tiền khỏi TẤT CẢ tài khoản liên kết.',
    },
  },
  confirm: 'Xác nhận',
  incompatibleBtn: 'Không thể đóng tài khoản',
  reviewing: 'Đang xét duyệt',
  compatible: 'Đạt',
  incompatible: 'Chưa đạt',
  reminder:
    'Tài khoản của bạn còn số dư khác 0 hoặc còn vị thế đang mở. Nếu muốn đóng tài khoản, vui lòng đóng mọi vị thế và rút hết tiền trước.',
  contactCs: 'Để được hỗ trợ đóng tài khoản IB, vui lòng liên hệ bộ phận hỗ trợ khách hàng',
}
