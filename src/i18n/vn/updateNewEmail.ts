/**
 * Vietnamese title for the step that links a new email.
 */
export default {
  title: 'Liên kết email mới',
}
