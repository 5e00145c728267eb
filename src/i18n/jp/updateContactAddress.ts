export default {
  title: '郵送先住所の変更',
}
