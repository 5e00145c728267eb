export default {
  header: 'Korvel',
  title: 'Nous contacter',
  cnHotline: 'Assistance téléphonique :',
  email: 'E-mail :',
  contactOnlineCS: 'Chat en direct',
}
