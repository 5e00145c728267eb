/**
 * French logout prompt; a no-break space keeps the question mark beside its word.
 */
export default {
  title: 'Notifications',
  description: 'Voulez-vous vraiment vous déconnecter du compte actuel\u00a0?',
  logout: 'Se déconnecter',
}
