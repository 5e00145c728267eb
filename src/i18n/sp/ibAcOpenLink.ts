export default {
  title: 'Enlace de apertura para IB',
  std: 'Estándar',
  copyRebate: 'Copiar rebate',
  save: 'Guardar configuración',
  name: 'Nombre',
  plzInputName: 'Introduzca el nombre de la configuración',
}
