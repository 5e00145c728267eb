/**
 * Labels personal details in Thai, with a verified mark and an edit action.
 */
export default {
  name: 'ชื่อ-นามสกุล',
  mobile: 'หมายเลขมือถือ',
  email: 'อีเมล',
  address: 'ที่อยู่',
  verified: 'ยืนยันแล้ว',
  update: 'แก้ไข',
}
