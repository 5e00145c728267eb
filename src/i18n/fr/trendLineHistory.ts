/**
 * French title for the history of trend lines.
 */
export default {
  title: 'Historique des lignes de tendance',
}
