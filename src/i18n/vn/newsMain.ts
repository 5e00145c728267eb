/**
 * Labels the news page in Vietnamese. The age texts take their number through %{time}, with one
 * text per unit.
 */
export default {
  more: 'Xem thêm',
  inToday: 'Trong ngày',
  strategyDetail: {
    title: 'Chi tiết chiến lược',
    minutesAgo: '%{time} phút trước',
    hoursAgo: '%{time} giờ trước',
    daysAgo: '%{time} ngày trước',
    from: 'Từ: Trung tâm giao dịch',
  },
}
