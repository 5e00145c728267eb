export default {
  currentAccount: 'Sesión actual',
  chooseAccount: 'Seleccione la cuenta a la que desea cambiar',
  balance: 'Saldo (%{ccy})',
  createNewAccount: 'Añadir cuenta nueva',
  reviewing: 'Ya tiene una solicitud de cuenta en revisión.',
}
