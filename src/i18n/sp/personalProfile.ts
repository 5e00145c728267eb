export default {
  updatePersonalInfo: 'Modificar datos personales',
  updatePassword: 'Cambiar contraseña',
  addSubAc: 'Añadir cuenta',
  leverage: 'Apalancamiento',
  accountDelete: 'Cerrar cuenta',
  biometrics: {
    faceid: 'Acceso con Face ID',
    touchid: 'Acceso con Touch ID',
    biometrics: 'Acceso biométrico',
  },
}
