export default {
  title: 'Progreso de apertura de clientes',
  name: 'Nombre del cliente',
  email: 'Correo del cliente',
  mobile: 'Teléfono del cliente',
  endDate: 'a',
  status: 'Estado',
}
