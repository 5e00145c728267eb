export default {
  title: 'Notas sobre la vinculación',
  toUser: 'Estimado cliente:\n\n',
  remind: 'Aviso importante\n\n',
  thanks:
    'Gracias por elegir nuestro servicio de depósito y retiro en USDT. Antes de vincular una billetera USDT, tenga en cuenta las siguientes condiciones:\n\n',
  remind1:
    'Finalidad del registro: La billetera que registre se usará para sus retiros. Una vez vinculada, será un método de retiro reconocido de su cuenta.\n',
  remind2:
    'Número y tipo de billeteras: Cada cliente puede registrar un máximo de dos billeteras USDT, así que elíjalas con cuidado. Solo se aceptan billeteras del estándar TRC20.\n',
  remind3:
    'Titularidad: Solo puede registrar una billetera propia que posea legalmente. No se aceptan billeteras de otras personas.\n',
  remind4:
    'Exactitud de los datos: Usted es responsable de la exactitud de los datos de la billetera. Revise bien la dirección antes de enviarla.\n',
  remind5:
    'Seguridad y cumplimiento: Usted es responsable de mantener segura su billetera y de usarla conforme a las leyes aplicables.\n',
  remind6:
    'Cambios: Para modificar o eliminar una billetera registrada, siga el procedimiento oficial de la empresa. No se aceptan cambios solicitados por otras vías.\n',
  remind7:
    'Exención de responsabilidad: La empresa no responde por pérdidas debidas a datos erróneos de la billetera, a fallos en su seguridad o a su uso ilícito.\n\n',
  plzRead:
    'Lea atentamente estas condiciones antes de registrar su billetera. Si tiene alguna pregunta, póngase en contacto con nosotros.\n\n',
  thanksForUnderstand: 'Gracias por su comprensión y su apoyo.',
}
