/**
 * Labels picking another trading account in Vietnamese; the balance takes its currency through
 * %{ccy}.
 */
export default {
  currentAccount: 'Đang đăng nhập',
  chooseAccount: 'Chọn tài khoản muốn chuyển',
  balance: 'Số dư (%{ccy})',
  createNewAccount: 'Thêm tài khoản mới',
  reviewing: 'Bạn đang có một yêu cầu mở tài khoản chờ xét duyệt.',
}
