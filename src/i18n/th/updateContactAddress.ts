/**
 * Holds the Thai title for changing the mailing address.
 */
export default {
  title: 'เปลี่ยนที่อยู่จัดส่งเอกสาร',
}
