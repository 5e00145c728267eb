export default {
  name: 'ชื่อ',
  mobile: 'หมายเลขโทรศัพท์มือถือ',
  email: 'อีเมล',
  address: 'ที่อยู่',
  verified: 'ยืนยันแล้ว',
  update: 'แก้ไข',
}
