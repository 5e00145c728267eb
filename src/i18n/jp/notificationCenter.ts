export default {
  title: 'お知らせ',
  notice: 'アプリの通知をオンにしてメッセージを受け取りましょう',
  button: 'オンにする',
  promotion: 'キャンペーン',
  announcement: '公告',
  deposit: '入出金',
  tradeNoti: '取引通知',
  promotionNoti: 'キャンペーン',
  readAll: 'すべて既読',
}
