/**
 * Labels the client account-opening link in Vietnamese, with its product groups.
 */
export default {
  title: 'Liên kết mở tài khoản khách hàng',
  accountGroup: 'Nhóm tài khoản',
  fx: 'Ngoại hối',
  bul: 'Kim loại quý',
  cfd: 'CFD',
  oil: 'Dầu',
}
