/**
 * Labels the list of bank cards and wallets; `max2` carries its limit as fixed wording, not a
 * placeholder.
 */
export default {
  title: 'Bank Information',
  cryptoWallet: 'Crypto Wallet',
  bank: 'Bank Card',
  max2: 'Up to 2 can be added',
  add: 'Add',
  addCryptoWallet: 'Click to add a crypto wallet',
  addBank: 'Click to add a bank Card',
  confirmDelete: 'Please confirm if you want to delete the bank account.',
  pendingApproval: 'Under review',
}
