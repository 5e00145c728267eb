export default {
  title: 'Crear contraseña',
  password: 'Contraseña',
  confirmPassword: 'Confirmar contraseña',
  pleaseInputPw: '6-15 caracteres (mayúsculas, minúsculas y números)',
  pleaseInputAgain: 'Introduzca de nuevo la contraseña',
}
