export default {
  title: 'Apalancamiento',
  updateLeverage: {
    title: 'Acepto ajustar el apalancamiento de mi cuenta de trading a:',
    '100unit': '100x',
    '200unit': '200x',
    '500unit': '500x',
    '1000unit': '1000x',
  },
  updateLeverageReminder:
    'El cambio a un apalancamiento de %{leverage}x requiere aprobación. Una vez enviada la solicitud, atención al cliente la tramitará lo antes posible.',
  reminder: 'Advertencia de riesgo: \n\n',
  reminderContent1:
    'Al aumentar el apalancamiento puede operar más contratos con menos capital, por lo que sus resultados serán más volátiles y tanto las ganancias como las pérdidas pueden crecer.\n\n',
  reminderContent2:
    'Al reducir el apalancamiento aumenta el margen que exigen sus posiciones, y estas pueden liquidarse de forma forzosa si el margen resulta insuficiente. Le recomendamos reducirlo solo cuando no tenga contratos abiertos.\n\n',
  reminderContent3:
    'Con un apalancamiento de 500x, el nivel de margen para la liquidación forzosa es el 50\u00a0% del margen de apertura, tanto entre semana como en fines de semana y festivos. Su cuenta tendrá menos capacidad para soportar las oscilaciones de precio a corto plazo.',
  isUnderstand: 'He comprendido las advertencias de riesgo anteriores',
}
