export default {
  segment: '線分',
  horizontalStraightLine: '水平線',
  verticalSegment: '垂直線',
  rayLine: '半直線',
  priceLine: '価格ライン',
}
