export default {
  inputOtp: 'Código de verificación',
  otpAlreadySend: 'El código de verificación se ha enviado a su móvil',
  otpAlreadySendToEmail: 'El código de verificación se ha enviado a su correo electrónico',
  otpToMobile: 'Enviar código al móvil',
  otpToEmail: 'Enviar código al correo electrónico',
  updateContent:
    'Puede cambiar su número de móvil verificando el teléfono o el correo electrónico vinculado actualmente\n(seleccione uno).',
  receiveOtp: 'Get Code',
  receiveAgain: 'Reenviar',
}
