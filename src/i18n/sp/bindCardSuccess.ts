export default {
  title: 'Solicitud enviada',
  content: 'Solicitud de vinculación enviada',
  remark: 'Su solicitud para vincular la cuenta bancaria se ha enviado. La revisaremos lo antes posible.',
}
