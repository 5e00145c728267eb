/**
 * Labels take-profit and stop-loss editing in Thai. The trailing space in the colon labels
 * separates them from a value.
 */
export default {
  invalidTPValue: 'ราคาทำกำไรไม่ถูกต้อง',
  invalidSLValue: 'ราคาตัดขาดทุนไม่ถูกต้อง',
  tp: 'ทำกำไร',
  tpRange: 'ทำกำไร ($): ',
  estPnL: 'กำไร/ขาดทุนที่คาดไว้ ($): ',
  sl: 'ตัดขาดทุน',
  slRange: 'ตัดขาดทุน ($): ',
  button: {
    confirmEdit: 'ยืนยันการแก้ไข',
  },
}
