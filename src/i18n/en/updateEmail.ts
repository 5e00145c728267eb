/**
 * Words the entry of a new email, including a taken or malformed address.
 */
export default {
  title: 'Change Email',
  newEmail: 'Please enter a new email address',
  acExist: 'Account already linked, please enter a different email address',
  bindSuccess: 'Binding successful',
  incorrectEmail: 'Invalid email format',
}
