/**
 * Covers applying for an additional trading account in Vietnamese. Two introductory lines lead
 * into five declarations, on account details, risk, assets, US status and the use of personal
 * data, followed by the labels of the account form. Each declaration pairs a heading with a Desc
 * entry, and its number is typed into the heading, so inserting or removing one means renumbering
 * those after it. The first says that the new account copies the settings of the chosen one.
 */
export default {
  title: 'Thêm tài khoản mới',
  hint: 'Thao tác này dùng để đăng ký mở tài khoản mới',
  disclaimerTitle: 'Tuyên bố miễn trừ trách nhiệm',
  disclaimerThanks1: 'Cảm ơn bạn đã sử dụng dịch vụ mở thêm tài khoản cùng tên bằng một chạm của Korvel.',
  disclaimerThanks2: 'Trước khi hoàn tất quy trình mở tài khoản, chúng tôi xin làm rõ những điều sau:',
  disclaimer1: '1. Thông tin tài khoản:',
  disclaimer1Desc:
    'Tài khoản mới dùng cùng thiết lập với tài khoản giao dịch được chọn bên dưới, gồm tiền tệ cơ sở, phí hoa hồng và người giới thiệu. Chúng tôi có thể yêu cầu bạn cung cấp thêm thông tin.',
  disclaimer2: '2. Tuyên bố rủi ro:',
  disclaimer2Desc: 'Bạn phải giữ bí mật mật khẩu tài khoản và tự chịu rủi ro phát sinh từ việc tiết lộ mật khẩu.',
  disclaimer3: '3. Kê khai tài sản:',
  disclaimer3Desc: 'Bạn cam kết thông tin đã kê khai về tài sản là đúng sự thật và chính xác.',
  disclaimer4: '4. Tuyên bố không phải công dân và người nộp thuế Hoa Kỳ:',
  disclaimer4Desc: 'Bạn cam kết không phải là công dân Hoa Kỳ và cũng không phải là người nộp thuế Hoa Kỳ.',
  disclaimer5: '5. Tuyên bố sử dụng thông tin cá nhân:',
  disclaimer5Desc:
    'Bạn đồng ý để Korvel báo cáo thông tin cá nhân của bạn cho cơ quan có thẩm quyền nhằm thực hiện nghĩa vụ báo cáo.',
  tradeAccount: 'Tài khoản giao dịch',
  platform: 'Nền tảng',
  accountCurrency: 'Tiền tệ',
  accountLeverage: 'Đòn bẩy',
  confirm: 'Xác nhận',
}
