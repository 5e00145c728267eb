export default {
  name: '氏名',
  mobile: '携帯電話番号',
  email: 'メールアドレス',
  address: '自宅住所',
  verified: '確認済み',
  update: '変更',
}
