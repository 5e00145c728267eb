/**
 * Collects Vietnamese alert texts for network trouble, system errors, password checks, app updates
 * and account problems. Forced and recommended updates have separate titles, descriptions and
 * buttons, so the two cases can be worded differently. Misspelt keys such as domainExpcetion are
 * part of the lookup path and must match their callers and the other languages.
 */
export default {
  timeout: 'Hết thời gian kết nối mạng, vui lòng thử lại.',
  unexpectedError: 'Hệ thống gặp lỗi',
  unexpectedError2: 'Hệ thống gặp lỗi, vui lòng liên hệ bộ phận hỗ trợ khách hàng',
  internetUnstable: 'Mạng không ổn định',
  pwNotSame: 'Hai mật khẩu đã nhập không khớp',
  pwNotAvailable: 'Mật khẩu phải có chữ hoa, chữ thường, chữ số và dài ít nhất 6 ký tự',
  pwIsEarlierOne: 'Mật khẩu của bạn đã là mật khẩu bạn nhập trước đó. Vui lòng nhập mật khẩu đó.',
  forceUpdateTitle: 'Cập nhật quan trọng',
  forceUpdateDesc:
    'Hệ thống đã phát hành bản cập nhật quan trọng. Vui lòng cập nhật lên phiên bản mới nhất để ứng dụng hoạt động bình thường.',
  forceUpdateBtn: 'Cập nhật ngay',
  recommendUpdateTitle: 'Thông báo',
  recommendUpdateDesc: 'Đã có phiên bản mới',
  recommendUpdateBtn: 'Cập nhật',
  loginLiveAcAlready: 'Bạn đã đăng nhập tài khoản thực',
  accountException: 'Tài khoản gặp sự cố. Vui lòng liên hệ bộ phận hỗ trợ khách hàng.',
  domainExpcetion: 'Phát hiện sự cố kết nối, vui lòng liên hệ bộ phận hỗ trợ khách hàng',
}
