/**
 * Breaks a Vietnamese letter about binding a USDT wallet into pieces that are meant to be read in
 * order: greeting, heading, thanks, seven terms and a closing. Spacing lives in the texts: terms
 * one to six end in a single line break, the seventh and the other parts before the last in two,
 * and the last in none. Dropping a break would join two paragraphs. The limit of two wallets and
 * the TRC20 standard are stated in remind2.
 */
export default {
  title: 'Lưu ý khi liên kết ví',
  toUser: 'Kính gửi Quý khách,\n\n',
  remind: 'Lưu ý\n\n',
  thanks:
    'Cảm ơn Quý khách đã chọn dịch vụ nạp và rút tiền bằng USDT của chúng tôi. Trước khi liên kết ví USDT, vui lòng lưu ý các điều khoản sau:\n\n',
  remind1:
    'Mục đích đăng ký: Ví được đăng ký dùng để rút tiền. Sau khi liên kết, ví trở thành phương thức rút tiền được công nhận cho tài khoản của Quý khách.\n',
  remind2:
    'Số lượng và loại ví: Mỗi khách hàng được đăng ký tối đa hai ví USDT, vui lòng cân nhắc kỹ khi chọn. Chúng tôi chỉ chấp nhận ví theo chuẩn TRC20.\n',
  remind3:
    'Quyền sở hữu: Quý khách chỉ được đăng ký ví của chính mình và được sở hữu hợp pháp. Ví của người khác không được chấp nhận.\n',
  remind4:
    'Tính chính xác của thông tin: Quý khách chịu trách nhiệm về tính chính xác của thông tin ví đã cung cấp. Vui lòng kiểm tra kỹ địa chỉ ví trước khi gửi.\n',
  remind5:
    'An toàn và tuân thủ: Quý khách chịu trách nhiệm giữ an toàn cho ví và sử dụng ví đúng quy định pháp luật hiện hành.\n',
  remind6:
    'Thay đổi thông tin: Để thay đổi hoặc xóa ví đã đăng ký, vui lòng thực hiện theo quy trình chính thức của công ty. Yêu cầu qua các hình thức khác không được chấp nhận.\n',
  remind7:
    'Miễn trừ trách nhiệm: Công ty không chịu trách nhiệm về tổn thất do thông tin ví sai, do ví bị mất an toàn hoặc do sử dụng ví trái pháp luật.\n\n',
  plzRead: 'Vui lòng đọc kỹ các điều khoản này trước khi đăng ký ví. Nếu có thắc mắc, hãy liên hệ với chúng tôi.\n\n',
  thanksForUnderstand: 'Cảm ơn Quý khách đã thông cảm và ủng hộ.',
}
