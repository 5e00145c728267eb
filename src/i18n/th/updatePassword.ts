/**
 * Covers a password change in Thai, from entering the new password to the success texts and the
 * ways onward, login or home.
 */
export default {
  title: 'เปลี่ยนรหัสผ่าน',
  updateNewPw: 'ตั้งรหัสผ่านใหม่',
  inputPwAgain: 'กรอกรหัสผ่านใหม่',
  pleaseInputPw: '6-15 ตัว (พิมพ์ใหญ่ พิมพ์เล็ก และตัวเลข)',
  updatedSuccess: 'เปลี่ยนรหัสผ่านสำเร็จ',
  reLogin: 'เข้าสู่ระบบอีกครั้ง',
  passwordUpdated: 'เปลี่ยนรหัสผ่านเรียบร้อยแล้ว',
  backToHome: 'กลับหน้าหลัก',
}
