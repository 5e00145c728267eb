/**
 * Covers choosing a new password in Thai after a reset.
 */
export default {
  title: 'ตั้งรหัสผ่าน',
  password: 'รหัสผ่าน',
  pleaseInputPw: '6-15 ตัว (พิมพ์ใหญ่ พิมพ์เล็ก และตัวเลข)',
  confirmPassword: 'ยืนยันรหัสผ่าน',
  pleaseInputAgain: 'กรุณากรอกรหัสผ่านอีกครั้ง',
}
