/**
 * Simplified Chinese confirmation that a bank card request awaits review.
 */
export default {
  title: '提交成功',
  content: '银行卡绑定申请已提交',
  remark: '您的银行卡绑定申请已提交，我们会尽快审核。',
}
