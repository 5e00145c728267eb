/**
 * Names the line types of the chart drawing tools in Thai.
 */
export default {
  segment: 'ส่วนของเส้นตรง',
  horizontalStraightLine: 'เส้นแนวนอน',
  verticalSegment: 'เส้นแนวตั้ง',
  rayLine: 'เส้นรังสี',
  priceLine: 'เส้นราคา',
}
