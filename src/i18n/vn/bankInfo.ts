/**
 * Covers the Vietnamese list of bank accounts and crypto wallets. The limit of two is part of the
 * max2 text, not a placeholder.
 */
export default {
  title: 'Thông tin ngân hàng',
  cryptoWallet: 'Ví tiền điện tử',
  bank: 'Bank Card',
  max2: 'Có thể thêm tối đa 2',
  add: 'Thêm',
  addCryptoWallet: 'Nhấn để thêm ví tiền điện tử',
  addBank: 'Nhấn để thêm tài khoản ngân hàng',
  confirmDelete: 'Vui lòng xác nhận bạn muốn xóa phương thức rút tiền này.',
  pendingApproval: 'Đang xét duyệt',
}
