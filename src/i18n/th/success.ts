/**
 * Confirms a password change in Thai and leads back to login.
 */
export default {
  passwordUpdated: 'เปลี่ยนรหัสผ่านสำเร็จ',
  backToLoginPage: 'กลับไปหน้าเข้าสู่ระบบ',
}
