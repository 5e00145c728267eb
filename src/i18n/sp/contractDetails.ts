export default {
  title: 'Reglas de trading',
  subtitle: 'Tipos de producto',
  detail: 'Detalles',
  ratio: 'Apalancamiento',
}
