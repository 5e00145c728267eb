/**
 * Traditional Chinese title for the history of trend lines.
 */
export default {
  title: '趨勢線歷史',
}
