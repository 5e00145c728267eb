/**
 * Labels the Thai introducer tree: searching, expanding or collapsing it, and the contact details
 * of a node.
 */
export default {
  title: 'แผนผังผู้แนะนำ',
  search: 'ค้นหาบัญชี/ชื่อ',
  expand: 'ขยายทั้งหมด',
  contract: 'ย่อทั้งหมด',
  ibAc: 'บัญชีผู้แนะนำ',
  ibName: 'ชื่อผู้ใช้',
  email: 'อีเมล',
  mobile: 'โทรศัพท์',
  address: 'ที่อยู่อาศัย',
  fullStructureView: 'ดูโครงสร้างทั้งหมด',
}
