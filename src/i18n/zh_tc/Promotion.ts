/**
 * Traditional Chinese label that invites the user to view details.
 */
export default {
  checkNavigate: '查看詳情',
}
