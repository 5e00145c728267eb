/**
 * Traditional Chinese labels for picking a saved setting; line breaks split the longer column
 * headings.
 */
export default {
  title: '選擇設定',
  product: '產品',
  turnover: '交易量\n（單邊）',
  usd: '美元\n（單邊）',
  ibAc: '介紹人帳號',
  region: '地區',
  language: '語言',
  createLink: '建立連結',
  linksBlocked: '此介紹人帳號目前無法建立連結。',
  accountGroup: '帳戶組別',
  import: '匯入',
}
