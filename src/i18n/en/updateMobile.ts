/**
 * Heads the change of a mobile number, with one title.
 */
export default {
  title: 'Change Mobile Number',
}
