/**
 * Simplified Chinese menu labels for the profile, with separate face, touch and general biometric
 * logins.
 */
export default {
  updatePersonalInfo: '修改个人资料',
  updatePassword: '修改密码',
  addSubAc: '新增账户',
  leverage: '杠杆比例',
  accountDelete: '注销账户',
  biometrics: {
    faceid: '面容 ID 登录',
    touchid: '触控 ID 登录',
    biometrics: '生物识别登录',
  },
}
