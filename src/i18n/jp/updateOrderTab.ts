export default {
  priceRange: '範囲($)：',
  openPrice: '予約価格',
  button: {
    confirmEdit: '変更を確定',
  },
}
