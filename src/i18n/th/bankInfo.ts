/**
 * Covers the Thai list of bank cards and crypto wallets. The limit of two is written into the max2
 * text itself.
 */
export default {
  title: 'ข้อมูลธนาคาร',
  cryptoWallet: 'กระเป๋าเงินคริปโต',
  bank: 'บัตรธนาคาร',
  max2: 'เพิ่มได้สูงสุด 2 รายการ',
  add: 'เพิ่ม',
  addCryptoWallet: 'แตะเพื่อเพิ่มกระเป๋าเงินคริปโต',
  addBank: 'แตะเพื่อเพิ่มบัตรธนาคาร',
  confirmDelete: 'โปรดยืนยันว่าคุณต้องการลบบัญชีธนาคารนี้',
  pendingApproval: 'กำลังตรวจสอบ',
}
