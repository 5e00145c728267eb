/**
 * Heads the market analysis and the details of an article.
 */
export default {
  detail: 'Details',
  title: 'Market Analysis',
}
