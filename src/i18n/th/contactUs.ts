/**
 * Labels the contact page in Thai; the colons belong to the texts.
 */
export default {
  header: 'Korvel',
  title: 'ติดต่อเรา',
  cnHotline: 'สายด่วน:',
  email: 'อีเมล:',
  contactOnlineCS: 'แชทสด',
}
