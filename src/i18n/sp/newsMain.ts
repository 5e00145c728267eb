export default {
  more: 'Más',
  inToday: 'Intradía',
  strategyDetail: {
    title: 'Detalles de la estrategia',
    minutesAgo: 'Hace %{time} min',
    hoursAgo: 'Hace %{time} h',
    daysAgo: 'Hace %{time} d',
    from: 'Fuente: Centro de trading',
  },
}
