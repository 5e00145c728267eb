/**
 * Traditional Chinese title for changing the user's mobile number.
 */
export default {
  title: '更改手機號碼',
}
