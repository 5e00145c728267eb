/**
 * Vietnamese names for the kinds of line, from segment to price line.
 */
export default {
  segment: 'Đoạn thẳng',
  horizontalStraightLine: 'Đường ngang',
  verticalSegment: 'Đường dọc',
  rayLine: 'Tia',
  priceLine: 'Đường giá',
}
