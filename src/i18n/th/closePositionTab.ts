/**
 * Labels closing a position in Thai, with shortcuts for closing the whole, a half, a third or a
 * quarter of it.
 */
export default {
  invalidLotValue: 'จำนวนล็อตไม่ถูกต้อง',
  openPrice: 'ราคาเปิด',
  price: 'ราคาปัจจุบัน',
  pnl: 'กำไร/ขาดทุนลอยตัว',
  full: 'ทั้งหมด',
  oneHalf: 'ครึ่งหนึ่ง',
  oneThird: '1/3',
  oneQuarter: '1/4',
  range: 'ช่วง: ',
  estProfit: 'กำไร/ขาดทุนลอยตัว ($)',
  button: {
    sell: 'ปิดโพซิชัน',
  },
}
