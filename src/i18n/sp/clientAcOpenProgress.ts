export default {
  title: 'Solicitudes de clientes',
  name: 'Nombre del cliente',
  email: 'Correo del cliente',
  mobile: 'Teléfono del cliente',
  endDate: 'Hasta',
  status: 'Estado',
}
