/**
 * Traditional Chinese names for line kinds, from segment to price line.
 */
export default {
  segment: '線段',
  horizontalStraightLine: '水平線',
  verticalSegment: '垂直線',
  rayLine: '射線',
  priceLine: '價格線',
}
