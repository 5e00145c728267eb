/**
 * Holds the Thai title for binding a new email address.
 */
export default {
  title: 'ผูกอีเมลใหม่',
}
