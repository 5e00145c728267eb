export default {
  header: 'Korvel',
  title: 'Contacto',
  cnHotline: 'Línea directa:',
  email: 'Correo electrónico:',
  contactOnlineCS: 'Chat en vivo',
}
