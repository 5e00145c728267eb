/**
 * Labels the profile's actions; `biometrics` nests one login text for each kind of sensor.
 */
export default {
  updatePersonalInfo: 'Modify Personal Information',
  updatePassword: 'Change Password',
  addSubAc: 'Add Account',
  leverage: 'Leverage Ratio',
  accountDelete: 'Close Account',
  biometrics: {
    faceid: 'FaceID Login',
    touchid: 'TouchID login',
    biometrics: 'Biometric login',
  },
}
