export default {
  more: 'もっと見る',
  inToday: '当日',
  strategyDetail: {
    title: '戦略の詳細',
    minutesAgo: '%{time}分前',
    hoursAgo: '%{time}時間前',
    daysAgo: '%{time}日前',
    from: '提供：トレーディングセンター',
  },
}
