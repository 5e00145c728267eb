/**
 * Confirms in Thai that a crypto wallet has been bound.
 */
export default {
  title: 'ผูกสำเร็จ',
  content: 'ผูกกระเป๋าเงินเรียบร้อยแล้ว',
}
