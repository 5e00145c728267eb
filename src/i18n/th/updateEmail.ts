/**
 * Covers changing an email address in Thai, with separate messages for a bad format and a bound
 * account.
 */
export default {
  title: 'เปลี่ยนอีเมล',
  newEmail: 'กรุณากรอกอีเมลใหม่',
  acExist: 'บัญชีนี้ถูกผูกไว้แล้ว กรุณากรอกอีเมลอื่น',
  bindSuccess: 'ผูกสำเร็จ',
  incorrectEmail: 'รูปแบบอีเมลไม่ถูกต้อง',
}
