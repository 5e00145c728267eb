export default {
  title: 'Cerrar cuenta',
  cancelRules: {
    title:
      'Al eliminar su cuenta se eliminarán también todas las cuentas de trading vinculadas. Antes de continuar, complete lo siguiente:',
    rule1: {
      title: 'Cerrar posiciones y órdenes',
      content:
        'Vaya a la página Posiciones de TODAS las cuentas vinculadas y cierre todas las posiciones abiertas y elimine todas las órdenes pendientes.',
    },
    rule2: {
      title: 'Retirar todos los fondos',
      content: 'Vaya a Mi cuenta > Retiro y retire todos los fondos de TODAS las cuentas vinculadas.',
    },
  },
  confirm: 'Confirmar',
  incompatibleBtn: 'No se puede cerrar la cuenta',
  reviewing: 'En revisión',
  compatible: 'Cumplido',
  incompatible: 'No cumplido',
  reminder:
    'Su cuenta tiene un saldo distinto de cero o posiciones abiertas. Si desea cerrar la cuenta, cierre primero sus posiciones y retire sus fondos.',
  contactCs: 'Para cerrar su cuenta IB, póngase en contacto con atención al cliente',
}
