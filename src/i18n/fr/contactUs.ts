/**
 * French contact labels; both channel labels carry their own colon.
 */
export default {
  header: 'Korvel',
  title: 'Nous contacter',
  cnHotline: 'Assistance téléphonique :',
  email: 'Email\u00a0:',
  contactOnlineCS: 'Chat en direct',
}
