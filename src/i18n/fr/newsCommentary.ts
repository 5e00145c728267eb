/**
 * French heading for market analysis and the label for its details.
 */
export default {
  detail: 'Détails',
  title: 'Analyse de marché',
}
