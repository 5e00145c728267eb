/**
 * Labels choosing a saved link profile in Thai. The line breaks in turnover and usd put the
 * per-side note on a second line.
 */
export default {
  title: 'เลือกการตั้งค่า',
  product: 'สินค้า',
  turnover: 'ปริมาณ\n(ขาเดียว)',
  usd: 'USD\n(ขาเดียว)',
  ibAc: 'บัญชีผู้แนะนำ',
  region: 'ภูมิภาค',
  language: 'ภาษา',
  createLink: 'สร้างลิงก์',
  linksBlocked: 'ขณะนี้ไม่สามารถสร้างลิงก์สำหรับบัญชีผู้แนะนำนี้ได้',
  accountGroup: 'กลุ่มบัญชี',
  import: 'นำเข้า',
}
