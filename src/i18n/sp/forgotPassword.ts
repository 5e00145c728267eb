export default {
  title: 'Contraseña olvidada',
  mobile: 'Móvil',
  email: 'Correo',
  receiveOtp: 'Obtener código',
  choiceOne: 'Puede restablecer su contraseña verificando el número de móvil o el correo electrónico registrado',
  inputEmail: 'Introduzca su correo electrónico',
  mobilePlaceHolder: 'Número de móvil',
}
