/**
 * Labels the news page in Thai. The age texts take their number through %{time}, with one text per
 * unit.
 */
export default {
  more: 'เพิ่มเติม',
  inToday: 'ระหว่างวัน',
  strategyDetail: {
    title: 'รายละเอียดกลยุทธ์',
    minutesAgo: '%{time} นาทีที่แล้ว',
    hoursAgo: '%{time} ชั่วโมงที่แล้ว',
    daysAgo: '%{time} วันที่แล้ว',
    from: 'จาก: ศูนย์การซื้อขาย',
  },
}
