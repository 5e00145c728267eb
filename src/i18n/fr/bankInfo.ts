export default {
  title: 'Informations bancaires',
  cryptoWallet: 'Crypto Wallet',
  bank: 'Carte bancaire',
  max2: '2 ajouts au maximum',
  add: 'Ajouter',
  addCryptoWallet: 'Appuyez pour ajouter un portefeuille crypto',
  addBank: 'Appuyez pour ajouter une carte bancaire',
  confirmDelete: 'Veuillez confirmer la suppression du compte bancaire.',
  pendingApproval: 'En cours d’examen',
}
