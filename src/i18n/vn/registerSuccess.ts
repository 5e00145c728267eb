/**
 * Closes a registration in Vietnamese. Ordinary users may open a live account or start with a
 * demo; the keys beginning with ib offer a live account alongside the IB one, or skipping it.
 */
export default {
  header: 'Đăng ký hoàn tất',
  desc: 'Mở tài khoản giao dịch thực để bắt đầu giao dịch thực',
  openLiveAc: 'Mở tài khoản giao dịch thực',
  startUseDemoAc: 'Bắt đầu dùng tài khoản demo',
  ibAskToOpenLiveAc: 'Bạn có muốn mở đồng thời tài khoản giao dịch thực không?',
  ibOpenLiveAcRemark:
    'Nếu chọn, bạn sẽ được chuyển đến quy trình mở tài khoản và tài khoản giao dịch sẽ được tạo ngay.',
  ibOpenLiveAc: 'Mở đồng thời tài khoản giao dịch thực',
  ibSkipOpenLiveAc: 'Bỏ qua và hoàn tất mở tài khoản IB',
}
