/**
 * Labels picking another trading account in Thai; the balance takes its currency through %{ccy}.
 */
export default {
  currentAccount: 'บัญชีที่เข้าสู่ระบบอยู่',
  chooseAccount: 'เลือกบัญชีที่ต้องการสลับ',
  balance: 'ยอดคงเหลือ (%{ccy})',
  createNewAccount: 'เพิ่มบัญชีใหม่',
  reviewing: 'คุณมีคำขอเปิดบัญชีที่อยู่ระหว่างการตรวจสอบ',
}
