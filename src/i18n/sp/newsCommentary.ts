export default {
  detail: 'Detalles',
  title: 'Análisis de mercado',
}
