export default {
  title: 'Motivo del cierre de la cuenta:',
  textInputPlaceholder: 'Indique el motivo del cierre de la cuenta',
  hintText:
    'Su solicitud se tramitará en un plazo de 30 días hábiles. Si desea retirarla, póngase en contacto con atención al cliente en un plazo de 30 días.',
  applyDeleteAcBtn: 'Enviar',
  submitSuccess: 'Solicitud enviada',
  description:
    'Su solicitud se tramitará en un plazo de 30 días hábiles. Después, ya no podrá utilizar su cuenta actual.',
  iUnderStand: 'Entendido.',
}
