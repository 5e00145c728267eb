export default {
  title: 'Crear contraseña',
  password: 'Contraseña',
  pleaseInputPw: '6-15 caracteres (mayúsculas, minúsculas y números)',
  confirmPassword: 'Confirmar contraseña',
  pleaseInputAgain: 'Introduzca de nuevo la contraseña',
}
