/**
 * Heads the change of a mailing address, with one title.
 */
export default {
  title: 'Change Mailing Address',
}
