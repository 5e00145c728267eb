/**
 * Traditional Chinese notice that an application was accepted and awaits approval.
 */
export default {
  approved: '您的申請已獲受理。',
  hint: '申請將於1-2個工作天內完成審批。',
}
