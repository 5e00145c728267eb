/**
 * French names of the chart's drawing tools, plus the closed-market notice.
 */
export default {
  trendline: 'Trend Lines',
  freeLine: 'Ligne libre',
  verticalLine: 'Ligne verticale',
  horizontalLine: 'Ligne horizontale',
  clearAll: 'Tout effacer',
  marketClose: 'Marché fermé, impossible de trader pendant cette période',
}
