/**
 * Holds the Thai title for changing the mobile number.
 */
export default {
  title: 'เปลี่ยนหมายเลขมือถือ',
}
