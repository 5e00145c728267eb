export default {
  title: 'Ajustes del modo de orden',
  doubleClick: 'Orden rápida: doble toque',
  singleClick: 'Orden rápida: 1 toque',
  twoStep: 'Orden en dos pasos',
  tncHint: 'He comprendido cómo funcionan los modos de orden y acepto los',
  tncClick: 'Términos y acuerdos',
}
