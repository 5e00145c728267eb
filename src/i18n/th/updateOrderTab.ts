/**
 * Labels pending-order editing in Thai; the range label ends ready for its values.
 */
export default {
  priceRange: 'ช่วง ($): ',
  openPrice: 'ราคาที่ตั้งไว้',
  button: {
    confirmEdit: 'ยืนยันการแก้ไข',
  },
}
