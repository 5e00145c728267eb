/**
 * Covers binding a new mobile number in Spanish, including the message for a number already bound.
 */
export default {
  title: 'Vincular nuevo móvil',
  newMobile: 'Número de móvil',
  inputOtp: 'Código de verificación',
  acExist: 'La cuenta ya está vinculada, introduzca otro número de móvil',
  bindSuccess: 'Vinculación realizada',
}
