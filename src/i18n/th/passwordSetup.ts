/**
 * Covers setting a password in Thai, with its 6-15 character hint.
 */
export default {
  title: 'ตั้งรหัสผ่าน',
  password: 'รหัสผ่าน',
  confirmPassword: 'ยืนยันรหัสผ่าน',
  pleaseInputPw: '6-15 ตัว (พิมพ์ใหญ่ พิมพ์เล็ก และตัวเลข)',
  pleaseInputAgain: 'กรุณากรอกรหัสผ่านอีกครั้ง',
}
