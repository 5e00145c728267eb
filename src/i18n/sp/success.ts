export default {
  passwordUpdated: 'Contraseña cambiada correctamente',
  backToLoginPage: 'Volver a iniciar sesión',
}
