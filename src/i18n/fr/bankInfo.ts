export default {
  title: 'Informations bancaires',
  cryptoWallet: 'Crypto Wallet',
  bank: 'Compte bancaire',
  max2: '2 ajouts au maximum',
  add: 'Ajouter',
  addCryptoWallet: 'Appuyez pour ajouter un portefeuille crypto',
  addBank: 'Appuyez pour ajouter un compte bancaire',
  confirmDelete: 'Voulez-vous vraiment supprimer ce mode de retrait\u00a0?',
  pendingApproval: 'En cours d’examen',
}
