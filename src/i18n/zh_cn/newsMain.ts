/**
 * Simplified Chinese news labels; %{time} takes the number of minutes, hours or days.
 */
export default {
  more: '更多',
  inToday: '日内',
  strategyDetail: {
    title: '策略详情',
    minutesAgo: '%{time}分钟前',
    hoursAgo: '%{time}小时前',
    daysAgo: '%{time}天前',
    from: '来源：交易中心',
  },
}
