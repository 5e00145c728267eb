/**
 * Traditional Chinese news labels; %{time} takes the number of minutes, hours or days.
 */
export default {
  more: '更多',
  inToday: '日內',
  strategyDetail: {
    title: '策略詳情',
    minutesAgo: '%{time}分鐘前',
    hoursAgo: '%{time}小時前',
    daysAgo: '%{time}天前',
    from: '來源：交易中心',
  },
}
