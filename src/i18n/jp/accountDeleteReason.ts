/**
 * Japanese texts for closing an account; they promise processing within 30 business days and allow
 * cancelling within 30 days.
 */
export default {
  title: '口座解約の理由：',
  textInputPlaceholder: '口座を解約する理由を入力してください',
  hintText:
    'お申し込みは30営業日以内に処理されます。取り消す場合は、30日以内にカスタマーサポートにお問い合わせください。',
  applyDeleteAcBtn: '送信',
  submitSuccess: '送信しました',
  description: 'お申し込みは30営業日以内に処理されます。その後、現在の口座はご利用いただけなくなります。',
  iUnderStand: 'わかりました',
}
