export default {
  trendline: 'Trend Lines',
  freeLine: 'Línea libre',
  verticalLine: 'Línea vertical',
  horizontalLine: 'Línea horizontal',
  clearAll: 'Borrar todo',
  marketClose: 'Mercado cerrado: no se puede operar en este horario',
}
