/**
 * Labels the contact page in Vietnamese; the colons belong to the texts.
 */
export default {
  header: 'Korvel',
  title: 'Liên hệ',
  cnHotline: 'Đường dây nóng:',
  email: 'Email:',
  contactOnlineCS: 'Hỗ trợ trực tuyến',
}
