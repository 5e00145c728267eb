/**
 * Simplified Chinese title for the step that binds a new email.
 */
export default {
  title: '绑定新邮箱',
}
