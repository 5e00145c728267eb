/**
 * Traditional Chinese title for changing the user's mailing address.
 */
export default {
  title: '更改通訊地址',
}
