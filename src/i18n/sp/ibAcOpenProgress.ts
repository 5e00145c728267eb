export default {
  title: 'Progreso de apertura de IB',
  name: 'Nombre del IB',
  email: 'Correo del IB',
  mobile: 'Teléfono del IB',
  startDate: 'Fecha',
  endDate: 'a',
}
