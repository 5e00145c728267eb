export default {
  title: 'Seleccionar configuración',
  product: 'Producto',
  turnover: 'Volumen\n(por lado)',
  usd: 'USD\n(por lado)',
  ibAc: 'Cuenta de IB',
  region: 'Región',
  language: 'Idioma',
  createLink: 'Crear enlace',
  accountGroup: 'Grupo de cuentas',
  import: 'Importar',
}
