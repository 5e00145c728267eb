/**
 * Asks for confirmation before the current account is logged out.
 */
export default {
  title: 'Notifications',
  description: 'Are you sure you want to log out of the current account?',
  logout: 'Log Out',
}
