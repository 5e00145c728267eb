/**
 * Holds the Spanish title of the trend line history.
 */
export default {
  title: 'Historial de líneas de tendencia',
}
