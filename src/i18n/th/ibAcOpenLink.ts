/**
 * Labels the Thai IB account-opening link, whose settings can be saved under a name.
 */
export default {
  title: 'ลิงก์เปิดบัญชี IB',
  std: 'มาตรฐาน',
  copyRebate: 'คัดลอกรีเบต',
  save: 'บันทึกการตั้งค่า',
  name: 'ชื่อ',
  plzInputName: 'กรุณาใส่ชื่อการตั้งค่าที่จะบันทึก',
}
