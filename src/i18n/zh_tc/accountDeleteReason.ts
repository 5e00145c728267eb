/**
 * Traditional Chinese texts for giving a closure reason, quoting 30 working days for processing.
 */
export default {
  title: '註銷帳戶原因：',
  textInputPlaceholder: '請填寫註銷帳戶的原因',
  hintText: '您的申請將於30個工作天內處理。\n如需撤回申請，請於30天內聯絡客服。',
  applyDeleteAcBtn: '提交',
  submitSuccess: '提交成功',
  description: '您的申請將於30個工作天內處理。處理完成後，目前的帳戶將無法繼續使用。',
  iUnderStand: '我明白了',
}
