/**
 * Names the kinds of line that can be drawn.
 */
export default {
  segment: 'Line segment',
  horizontalStraightLine: 'Horizontal line',
  verticalSegment: 'Vertical line',
  rayLine: 'Ray',
  priceLine: 'Price line',
}
