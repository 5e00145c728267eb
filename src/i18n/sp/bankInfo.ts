export default {
  title: 'Información bancaria',
  cryptoWallet: 'Billetera cripto',
  bank: 'Cuenta bancaria',
  max2: 'Puede añadir hasta 2',
  add: 'Añadir',
  addCryptoWallet: 'Toque para añadir una billetera cripto',
  addBank: 'Toque para añadir una cuenta bancaria',
  confirmDelete: '¿Seguro que desea eliminar este método de retiro?',
  pendingApproval: 'En revisión',
}
