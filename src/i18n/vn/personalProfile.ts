/**
 * Labels the Vietnamese profile menu. Biometric login has one text per kind, with a general one
 * beside Face ID and Touch ID.
 */
export default {
  updatePersonalInfo: 'Sửa thông tin cá nhân',
  updatePassword: 'Đổi mật khẩu',
  addSubAc: 'Thêm tài khoản',
  leverage: 'Tỷ lệ đòn bẩy',
  accountDelete: 'Đóng tài khoản',
  biometrics: {
    faceid: 'Đăng nhập bằng Face ID',
    touchid: 'Đăng nhập bằng Touch ID',
    biometrics: 'Đăng nhập bằng sinh trắc học',
  },
}
