/**
 * French texts for news and strategies; a `time` of 5 turns `minutesAgo` into "Il y a 5 min".
 */
export default {
  more: 'Plus',
  inToday: 'Intraday',
  strategyDetail: {
    title: 'Détails de la stratégie',
    minutesAgo: 'Il y a %{time} min',
    hoursAgo: 'Il y a %{time} h',
    daysAgo: 'Il y a %{time} j',
    from: 'Source\u00a0: Centre de trading',
  },
}
