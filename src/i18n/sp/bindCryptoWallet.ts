export default {
  title: 'Vincular billetera cripto',
  agree: 'Acepto vincular la siguiente billetera cripto como mi cuenta de depósito y retiro.',
  walletName: 'Nombre de la billetera',
  inputWalletName: 'Introduzca el nombre de su billetera',
  walletAddress: 'Dirección de la billetera',
  inputWalletAddress: 'Introduzca la dirección de su billetera',
  confirmInfo: 'Confirme los datos de la billetera cripto',
  walletOption: 'Opciones de billetera',
  otp: 'Verificación por código',
  invalidWallet: 'Dirección de billetera no válida',
}
