/**
 * Heads the history of trend lines, with one title.
 */
export default {
  title: 'Trend line history',
}
