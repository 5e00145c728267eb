/**
 * Simplified Chinese texts for the message centre and its categories.
 */
export default {
  title: '消息中心',
  notice: '开启应用通知，及时接收消息',
  button: '去开启',
  promotion: '优惠活动',
  announcement: '公告',
  deposit: '存取款',
  tradeNoti: '交易提醒',
  promotionNoti: '优惠活动',
  readAll: '全部已读',
}
