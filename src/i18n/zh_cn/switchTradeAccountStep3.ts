/**
 * Simplified Chinese notice that an application was accepted and awaits approval.
 */
export default {
  approved: '您的申请已受理。',
  hint: '申请将于1-2个工作日内完成审批。',
}
