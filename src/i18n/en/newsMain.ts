/**
 * Labels news and strategies; an age of 5 in `minutesAgo` reads "5 minutes ago".
 */
export default {
  more: 'More',
  inToday: 'Intraday',
  strategyDetail: {
    title: 'Strategy Details',
    minutesAgo: '%{time} minutes ago',
    hoursAgo: '%{time} hours ago',
    daysAgo: '%{time} days ago',
    from: 'From: Trading Center',
  },
}
