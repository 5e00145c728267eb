/**
 * Holds the Vietnamese texts for sharing an invitation code with IBs and clients. Each audience
 * has two ready-made messages, one with the code alone and one that also carries a link, so the
 * caller picks by whether it has a link to send. %{code} and %{link} are filled at lookup: the
 * code ABC would appear as 【ABC】, the brackets setting it apart for copying. A missing value would
 * leave the raw placeholder in the message sent out. Line breaks inside the messages and the
 * how-to text separate the numbered steps.
 */
export default {
  ibTitle: 'Mã mời mở tài khoản IB',
  clientTitle: 'Mã mời mở tài khoản khách hàng',
  option1Desc: 'Dùng mã mời (mở tài khoản trên ứng dụng)',
  sendInvitation: 'Sao chép mã mời',
  copyIbCodeHint: 'Xem cách dùng mã mời',
  howToUseIbCodeTitle: 'Dùng mã mời như thế nào?',
  gotIt: 'Đã hiểu',
  saveToAlbum: 'Lưu vào album',
  copySuccess: 'Đã sao chép',
  saveSuccess: 'Đã lưu',
  plzInstallApps: 'Vui lòng cài đặt ứng dụng này.',
  shareCodeNow: 'Chia sẻ mã mời ngay',
  weChat: 'WeChat',
  line: 'LINE',
  messenger: 'Messenger',
  telegram: 'Telegram',
  sms: 'SMS',
  qq: 'QQ',
  copy: 'Sao chép liên kết',
  openWeChat: 'WeChat đã được mở. Chỉ cần dán tin nhắn và gửi cho bạn bè!',
  openQQ: 'QQ đã được mở. Chỉ cần dán tin nhắn và gửi cho bạn bè!',
  howToUseIbCode:
    '1. Gửi mã mời\nSao chép mã mời và gửi cho khách hàng.\n\n2. Tải ứng dụng\nKhách hàng tải ứng dụng và bắt đầu mở tài khoản.\n\n3. Mở tài khoản và nhập mã mời\nKhách hàng nhập mã mời khi mở tài khoản để hoàn tất liên kết.',
  ibShareMsg:
    '[Đăng ký tài khoản IB Korvel]\nBước 1: Vui lòng nhấn vào liên kết và chọn cách mở tài khoản bạn muốn.\n\nBước 2: Tiếp tục quy trình đăng ký IB. Nếu mã mời không được điền tự động, bạn có thể sao chép và dán 【%{code}】.',
  ibShareMsgWithLink:
    '[Đăng ký tài khoản IB Korvel]\nBước 1: Vui lòng nhấn vào liên kết và chọn cách mở tài khoản bạn muốn.\n%{link}\n\nBước 2: Tiếp tục quy trình đăng ký IB. Nếu mã mời không được điền tự động, bạn có thể sao chép và dán 【%{code}】.',
  clientShareMsg:
    '[Đăng ký tài khoản khách hàng Korvel]\nBước 1: Vui lòng nhấn vào liên kết và chọn cách mở tài khoản bạn muốn.\n\nBước 2: Tiếp tục quy trình đăng ký khách hàng. Nếu mã mời không được điền tự động, bạn có thể sao chép và dán 【%{code}】.',
  clientShareMsgWithLink:
    '[Đăng ký tài khoản khách hàng Korvel]\nBước 1: Vui lòng nhấn vào liên kết và chọn cách mở tài khoản bạn muốn.\n%{link}\n\nBước 2: Tiếp tục quy trình đăng ký khách hàng. Nếu mã mời không được điền tự động, bạn có thể sao chép và dán 【%{code}】.',
}
