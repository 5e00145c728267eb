/**
 * Simplified Chinese title for changing the user's mobile number.
 */
export default {
  title: '修改手机号码',
}
