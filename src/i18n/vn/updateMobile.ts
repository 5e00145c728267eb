/**
 * Vietnamese title for changing the user's phone number.
 */
export default {
  title: 'Đổi số điện thoại',
}
