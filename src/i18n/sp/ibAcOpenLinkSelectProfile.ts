export default {
  title: 'Seleccionar configuración',
  product: 'Producto',
  turnover: 'Volumen\n(por lado)',
  usd: 'USD\n(por lado)',
  ibAc: 'Cuenta de IB',
  region: 'Región',
  language: 'Idioma',
  createLink: 'Crear enlace',
  linksBlocked: 'Por ahora no se pueden crear enlaces para esta cuenta de IB.',
  accountGroup: 'Grupo de cuentas',
  import: 'Importar',
}
