export default {
  checkNavigate: 'Ver detalles',
}
