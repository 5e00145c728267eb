/**
 * Words the binding of a new phone number, its code and a taken number.
 */
export default {
  title: 'Bind New Phone Number',
  newMobile: 'Please enter the phone number',
  inputOtp: 'Verification code',
  acExist: 'Account already linked, please enter a different mobile number',
  bindSuccess: 'Binding successful',
}
