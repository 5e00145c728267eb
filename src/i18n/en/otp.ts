/**
 * Words the verification by code, with separate texts for mobile and email. `receiveOtp` asks for
 * a first code, `receiveAgain` for another one.
 */
export default {
  inputOtp: 'Verification code',
  otpAlreadySend: 'The verification code has been sent to your mobile',
  otpAlreadySendToEmail: 'The verification code has been sent to your email',
  otpToMobile: 'Send verification code to Mobile',
  otpToEmail: 'Send verification code to Email',
  updateContent:
    'You can change your mobile number by verifying the currently bound phone number or email address\n(please select one).',
  receiveOtp: 'Get Code',
  receiveAgain: 'Resend',
}
