/**
 * Japanese contact labels; the full-width colon belongs to the text.
 */
export default {
  header: 'Korvel',
  title: 'お問い合わせ',
  cnHotline: '電話窓口：',
  email: 'メール：',
  contactOnlineCS: 'ライブチャット',
}
