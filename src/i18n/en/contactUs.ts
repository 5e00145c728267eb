/**
 * Labels the contact channels; the colons belong to the texts.
 */
export default {
  header: 'Korvel',
  title: 'Contact Us',
  cnHotline: 'Hotline:',
  email: 'Email:',
  contactOnlineCS: 'Live Chat',
}
