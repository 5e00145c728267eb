/**
 * Names the three order modes in Spanish, with a consent sentence split so that tncClick can stand
 * apart as a link.
 */
export default {
  title: 'Modo de envío de órdenes',
  doubleClick: 'Operación rápida con doble toque',
  singleClick: 'Operación rápida con un toque',
  twoStep: 'Orden en dos pasos',
  tncHint: 'He comprendido cómo funcionan los modos de envío de órdenes y acepto los',
  tncClick: 'Términos y condiciones',
}
