export default {
  title: 'Ajustes del modo de orden',
  doubleClick: 'Operación rápida con doble toque',
  singleClick: 'Operación rápida con un toque',
  twoStep: 'Orden en dos pasos',
  tncHint: 'He comprendido cómo funcionan los modos de orden y acepto los',
  tncClick: 'Términos y acuerdos',
}
