/**
 * French title for linking the new email address.
 */
export default {
  title: 'Associer un nouvel email',
}
