/**
 * Words the password reset, where a code goes to the registered mobile number or email.
 */
export default {
  title: 'Forgot Password',
  mobile: 'Mobile',
  email: 'Email',
  receiveOtp: 'Get code',
  choiceOne: 'You can reset your password by verifying your registered mobile number or email',
  inputEmail: 'Please enter your email',
  mobilePlaceHolder: 'Mobile number',
}
