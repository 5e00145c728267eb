/**
 * Words the reset of a password, with the same texts as `passwordSetup`.
 */
export default {
  title: 'Set Password',
  password: 'Password',
  pleaseInputPw: '6-15 chars (uppercase, lowercase & digits)',
  confirmPassword: 'Confirm Password',
  pleaseInputAgain: 'Please enter the password again',
}
