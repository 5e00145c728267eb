/**
 * Japanese confirmation that a bank account was submitted and awaits review.
 */
export default {
  title: '送信完了',
  content: '銀行口座の登録申請を送信しました',
  remark: '銀行口座の登録申請を受け付けました。できるだけ早く審査いたします。',
}
