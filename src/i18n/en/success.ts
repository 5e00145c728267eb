/**
 * Confirms a changed password and leads back to the login.
 */
export default {
  passwordUpdated: 'Password changed successfully',
  backToLoginPage: 'Return to Login',
}
