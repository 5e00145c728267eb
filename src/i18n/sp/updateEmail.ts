/**
 * Covers changing an email address in Spanish: prompt, success, and separate messages for a bad
 * format and an address already bound.
 */
export default {
  title: 'Cambiar correo electrónico',
  newEmail: 'Introduzca un nuevo correo electrónico',
  acExist: 'La cuenta ya está vinculada, introduzca otro correo electrónico',
  bindSuccess: 'Vinculación realizada',
  incorrectEmail: 'Formato de correo electrónico no válido',
}
