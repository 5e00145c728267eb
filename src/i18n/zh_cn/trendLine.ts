/**
 * Simplified Chinese names for line kinds, from segment to price line.
 */
export default {
  segment: '线段',
  horizontalStraightLine: '水平线',
  verticalSegment: '垂直线',
  rayLine: '射线',
  priceLine: '价格线',
}
