/**
 * Traditional Chinese texts for the message centre and its categories.
 */
export default {
  title: '訊息中心',
  notice: '開啟應用程式通知，即時接收訊息',
  button: '開啟',
  promotion: '優惠活動',
  announcement: '公告',
  deposit: '存款/提款',
  tradeNoti: '交易提示',
  promotionNoti: '優惠活動',
  readAll: '全部已讀',
}
