/**
 * Covers the start of a Thai password reset, where the user verifies either a mobile number or an
 * email.
 */
export default {
  title: 'ลืมรหัสผ่าน',
  mobile: 'มือถือ',
  email: 'อีเมล',
  receiveOtp: 'รับรหัส',
  choiceOne: 'คุณสามารถรีเซ็ตรหัสผ่านได้โดยยืนยันหมายเลขมือถือหรืออีเมลที่ลงทะเบียนไว้',
  inputEmail: 'กรุณากรอกอีเมลของคุณ',
  mobilePlaceHolder: 'หมายเลขมือถือ',
}
