/**
 * Traditional Chinese menu labels for the profile, with separate face, touch and general biometric
 * logins.
 */
export default {
  updatePersonalInfo: '修改個人資料',
  updatePassword: '更改密碼',
  addSubAc: '新增帳戶',
  leverage: '槓桿比例',
  accountDelete: '註銷帳戶',
  biometrics: {
    faceid: 'Face ID 登入',
    touchid: 'Touch ID 登入',
    biometrics: '生物認證登入',
  },
}
