export default {
  title: 'เลือกการตั้งค่า',
  product: 'สินค้า',
  turnover: 'ปริมาณ\n(ต่อด้าน)',
  usd: 'USD\n(ต่อด้าน)',
  ibAc: 'บัญชีผู้แนะนำ',
  region: 'ภูมิภาค',
  language: 'ภาษา',
  createLink: 'สร้างลิงก์',
  accountGroup: 'กลุ่มบัญชี',
  import: 'นำเข้า',
}
