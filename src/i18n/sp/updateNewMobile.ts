export default {
  title: 'Vincular nuevo número de teléfono',
  newMobile: 'Introduzca el número de teléfono',
  inputOtp: 'Código de verificación',
  acExist: 'La cuenta ya está vinculada, introduzca otro número de móvil',
  bindSuccess: 'Vinculación realizada',
}
