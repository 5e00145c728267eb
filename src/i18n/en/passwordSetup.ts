/**
 * Words the setting of a password; the hint states 6-15 characters.
 */
export default {
  title: 'Set Password',
  password: 'Password',
  confirmPassword: 'Confirm Password',
  pleaseInputPw: '6-15 chars (uppercase, lowercase & digits)',
  pleaseInputAgain: 'Please enter the password again',
}
