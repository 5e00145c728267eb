export default {
  priceRange: '範囲($)：',
  openPrice: '注文価格',
  button: {
    confirmEdit: '変更を確定',
  },
}
