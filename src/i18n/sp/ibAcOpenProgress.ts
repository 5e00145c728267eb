export default {
  title: 'Solicitudes de IB',
  name: 'Nombre del IB',
  email: 'Correo del IB',
  mobile: 'Teléfono del IB',
  startDate: 'Fecha',
  endDate: 'Hasta',
}
