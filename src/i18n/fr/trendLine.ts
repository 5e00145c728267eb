/**
 * French names of the line shapes that can be drawn.
 */
export default {
  segment: 'Segment',
  horizontalStraightLine: 'Ligne horizontale',
  verticalSegment: 'Ligne verticale',
  rayLine: 'Demi-droite',
  priceLine: 'Ligne de prix',
}
