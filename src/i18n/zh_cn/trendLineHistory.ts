/**
 * Simplified Chinese title for the history of trend lines.
 */
export default {
  title: '趋势线历史',
}
