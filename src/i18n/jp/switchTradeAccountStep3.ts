export default {
  approved: 'お申し込みを承りました',
  hint: 'お申し込みは1～2営業日以内に審査いたします。',
}
