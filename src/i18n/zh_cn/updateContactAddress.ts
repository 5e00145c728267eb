/**
 * Simplified Chinese title for changing the user's mailing address.
 */
export default {
  title: '修改通讯地址',
}
