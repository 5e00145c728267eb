export default {
  title: 'เปลี่ยนหมายเลขโทรศัพท์มือถือ',
}
