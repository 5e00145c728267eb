export default {
  name: 'Nombre',
  mobile: 'Número de móvil',
  email: 'Correo electrónico',
  address: 'Domicilio',
  verified: 'Verificado',
  update: 'Modificar',
}
