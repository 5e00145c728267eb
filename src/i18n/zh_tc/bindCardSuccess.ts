/**
 * Traditional Chinese confirmation that a bank account request awaits review.
 */
export default {
  title: '提交成功',
  content: '銀行帳戶綁定申請已提交',
  remark: '您的銀行帳戶綁定申請已提交，我們會盡快審核。',
}
