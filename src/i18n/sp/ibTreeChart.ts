export default {
  title: 'Diagrama de árbol de IB',
  search: 'Buscar cuenta/nombre',
  expand: 'Expandir todo',
  contract: 'Contraer todo',
  ibAc: 'Cuenta de IB',
  ibName: 'Nombre de usuario',
  email: 'Correo electrónico',
  mobile: 'Teléfono',
  address: 'Domicilio',
  fullStructureView: 'Ver estructura completa',
}
