/**
 * Labels the Thai profile menu. Biometric login has one text per kind, with a general one beside
 * Face ID and Touch ID.
 */
export default {
  updatePersonalInfo: 'แก้ไขข้อมูลส่วนตัว',
  updatePassword: 'เปลี่ยนรหัสผ่าน',
  addSubAc: 'เพิ่มบัญชี',
  leverage: 'อัตราเลเวอเรจ',
  accountDelete: 'ปิดบัญชี',
  biometrics: {
    faceid: 'เข้าสู่ระบบด้วย Face ID',
    touchid: 'เข้าสู่ระบบด้วย Touch ID',
    biometrics: 'เข้าสู่ระบบด้วยไบโอเมตริก',
  },
}
