/**
 * Words the change of a password up to its success, which offers a new login or the homepage.
 */
export default {
  title: 'Change Password',
  updateNewPw: 'Set New Password',
  inputPwAgain: 'Re-enter password',
  pleaseInputPw: '6-15 chars (uppercase, lowercase & digits)',
  updatedSuccess: 'Password Change Successful',
  reLogin: 'Log in again',
  passwordUpdated: 'Password has been successfully changed',
  backToHome: 'Back to homepage',
}
