/**
 * Covers a password change in Spanish, from entry to the success page. The 6-15 character rule is
 * only text here, so it must be kept in step with whatever checks the password.
 */
export default {
  title: 'Cambiar contraseña',
  updateNewPw: 'Crear nueva contraseña',
  inputPwAgain: 'Nueva contraseña',
  pleaseInputPw: '6-15 caracteres (mayúsculas, minúsculas y números)',
  updatedSuccess: 'Contraseña cambiada',
  reLogin: 'Iniciar sesión de nuevo',
  passwordUpdated: 'Su contraseña se ha cambiado correctamente',
  backToHome: 'Volver al inicio',
}
