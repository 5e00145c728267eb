export default {
  title: 'Aviso',
  description: '¿Seguro que desea cerrar la sesión de la cuenta actual?',
  logout: 'Cerrar sesión',
}
