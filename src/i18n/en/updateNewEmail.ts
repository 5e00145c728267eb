/**
 * Heads the binding of a new email address, nothing more.
 */
export default {
  title: 'Bind New Email Address',
}
