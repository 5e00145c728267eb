/**
 * Names the line types of the chart drawing tools in Spanish.
 */
export default {
  segment: 'Segmento',
  horizontalStraightLine: 'Línea horizontal',
  verticalSegment: 'Línea vertical',
  rayLine: 'Semirrecta',
  priceLine: 'Línea de precio',
}
