/**
 * Simplified Chinese texts for giving a closure reason, quoting 30 working days for processing.
 */
export default {
  title: '注销账户原因：',
  textInputPlaceholder: '请填写注销账户的原因',
  hintText: '您的申请将于30个工作日内处理。\n如需撤回申请，请于30天内联系客服。',
  applyDeleteAcBtn: '提交',
  submitSuccess: '提交成功',
  description: '您的申请将于30个工作日内处理。处理完成后，当前账户将无法继续使用。',
  iUnderStand: '我知道了',
}
