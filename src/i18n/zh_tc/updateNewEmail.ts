/**
 * Traditional Chinese title for the step that binds a new email.
 */
export default {
  title: '綁定新電郵地址',
}
