/**
 * Labels account figures in Thai; %{ccy} is filled in at lookup, so its name must stay
 * untranslated.
 */
export default {
  switch: 'สลับ',
  equity: 'อิควิตี้ (%{ccy})',
  balance: 'ยอดคงเหลือ (%{ccy})',
  freeMargin: 'มาร์จิ้นคงเหลือ (%{ccy})',
  usedMargin: 'มาร์จิ้นที่ใช้ (%{ccy})',
  marginLevel: 'ระดับมาร์จิ้น (%{ccy})',
}
