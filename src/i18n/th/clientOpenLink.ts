/**
 * Labels the client account-opening link in Thai, with its product groups.
 */
export default {
  title: 'ลิงก์เปิดบัญชีลูกค้า',
  accountGroup: 'กลุ่มบัญชี',
  fx: 'ฟอเร็กซ์',
  bul: 'โลหะมีค่า',
  cfd: 'CFD',
  oil: 'น้ำมัน',
}
