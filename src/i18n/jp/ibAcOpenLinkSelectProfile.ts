/**
 * Japanese texts for picking a link configuration; two headings break before "（片道）" to stay
 * narrow.
 */
export default {
  title: '設定を選択',
  product: '商品',
  turnover: '取引量\n（片道）',
  usd: 'USD\n（片道）',
  ibAc: 'IB口座',
  region: '地域',
  language: '言語',
  createLink: 'リンクを作成',
  linksBlocked: '現在、このIB口座ではリンクを作成できません。',
  accountGroup: '口座グループ',
  import: '読み込む',
}
